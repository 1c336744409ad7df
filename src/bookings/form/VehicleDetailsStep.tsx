import { PriceForm } from '../../vehicles/price/PriceForm'
import { VehicleChoice } from '../../vehicles/price/VehicleChoice'
import { AppFormTips } from '../../widgets/notices/AppFormTips'
import type { BookingBean } from '../BookingBean'
import { ReferenceDealerField } from './ReferenceDealerField'

/** The car of a booking, and all parts of its price. */
export function VehicleDetailsStep({ booking }: { booking: BookingBean }) {
  const { vehicle } = booking
  return (
    <>
      <AppFormTips text={'Please complete the fields below.\nPress Next to proceed to the next step'} />
      <VehicleChoice
        vehicle={vehicle}
        terms={booking}
        onModel={({ evStatus }) => {
          if (!evStatus) booking.refDealer = null
        }}
      />
      <ReferenceDealerField booking={booking} />
      <PriceForm vehicle={vehicle} type="BOOKING" />
    </>
  )
}
