import { observer } from 'mobx-react-lite'
import { FormSection } from '../../forms/FormSection'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import { entry } from '../../model/entry'
import { mayBook } from '../../vehicles/price/mayBook'
import { NotAllowed } from '../../vehicles/price/NotAllowed'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { byItself } from '../../widgets/fields/onUserChange'
import { useList } from '../../widgets/fields/useList'
import type { BookingBean } from '../BookingBean'
import { findDealer, getRefDealerList } from '../record/refDealers'

/** Who hands over the electric cars of a booking. Says at once when the user may not book them. */
export const ReferenceDealerField = observer(function ReferenceDealerField({ booking }: { booking: BookingBean }) {
  const dealers = useList(async () => {
    const list = await getRefDealerList()
    // Until now the phone may have known the booking's dealer by the code alone.
    const listed = findDealer(list, booking.refDealer?.value)
    if (listed) byItself(() => Object.assign(booking, { refDealer: listed }))
    return list
  })
  const { vehicles, refDealer } = booking
  if (!vehicles.some(({ model }) => model?.evStatus)) return null
  const hasNoDealer = dealers?.length === 0 && !refDealer
  if (hasNoDealer || !vehicles.every(({ model }) => mayBook(model, booking))) {
    return <NotAllowed />
  }
  return (
    <FormSection>
      <AppCustomDropdown
        label="Reference Dealer"
        mandatory
        list={dealers?.map(dealerEntry) ?? []}
        value={refDealer && dealerEntry(refDealer)}
        onChange={({ payload }) => {
          booking.refDealer = payload
        }}
        useFirstAsInitialValue
      />
    </FormSection>
  )
})

const dealerEntry = (dealer: DashboardEvFilterBean) => entry(dealer.value, dealer.label, { payload: dealer })
