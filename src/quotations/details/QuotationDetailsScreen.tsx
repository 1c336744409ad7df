import { InfoRows } from '../../contacts/detail/InfoRows'
import { QuotationStatus } from '../../model/QuotationStatus'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { isCSM } from '../../user/UserBloc'
import { mayBook, NOT_ALLOWED } from '../../vehicles/price/mayBook'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { toast } from '../../widgets/dialogs/toast'
import layout from '../../widgets/layout.module.css'
import { useRenewed } from '../../widgets/lists/useRenewed'
import { getQuotationAnew } from '../getQuotation'
import type { QuotationBean } from '../QuotationBean'
import { QuotationActions } from './QuotationActions'
import { QuotationViewDetailsContent } from './QuotationViewDetailsContent'

/** All that a contact was offered, and what the user may do about it. */
export function QuotationDetailsScreen({ quotation: opened }: Screens['QuotationDetails']) {
  const quotation = useRenewed(opened, 'REFERSH_QUOTATION', async () => (await getQuotationAnew(opened)).data)
  const { contact, callingName, quotationNo, quotationType, createdDate, status } = quotation
  const isFleet = quotationType === 'FLEET'
  return (
    <AppScreen screenCode="DetailQuotation" title="Quotation Detail">
      <main className={layout.page}>
        {status === QuotationStatus.APPROVED && (
          <p>The quotation was sent out on {dateToString(createdDate, 'dd MMM yyyy')}</p>
        )}
        <InfoRows
          rows={[
            { Name: contact?.name ?? callingName },
            { 'Quotation No.': quotationNo, 'Type of Quotation': isFleet ? 'Fleet' : 'Normal' },
          ]}
        />
        {!isCSM() && <AppRedButton onPress={() => book(quotation)}>Create Booking</AppRedButton>}
        <QuotationViewDetailsContent quotation={quotation} />
      </main>
      <QuotationActions quotation={quotation} />
    </AppScreen>
  )
}

/** Who may not book one of the cars hears it now, not after the customer's details. */
function book(quotation: QuotationBean): void {
  const form = quotation.quotationType === 'FLEET' ? 'NewFleetBooking' : 'NewNormalBooking'
  if (quotation.cars.every(({ model }) => mayBook(model, null))) QELNavigator.push(form, { quotation })
  else toast(`${NOT_ALLOWED}. Bookings of electric cars are begun by the head office.`)
}
