import { PriceForm } from '../../vehicles/price/PriceForm'
import { VehicleChoice } from '../../vehicles/price/VehicleChoice'
import type { BookingBean } from '../BookingBean'
import { ReferenceDealerField } from './ReferenceDealerField'
import { StepTips } from './StepTips'

/** The car of a booking, and all parts of its price. */
export function VehicleDetailsStep({ booking }: { booking: BookingBean }) {
  const { vehicle } = booking
  return (
    <>
      <StepTips />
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
