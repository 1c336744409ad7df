import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import { AppDetail } from '../../widgets/cards/AppDetail'
import layout from '../../widgets/layout.module.css'
import type { BookingBean } from '../BookingBean'
import { estimatedDeliveryInfo } from '../bookingTexts'
import { SummaryFacts } from './SummaryCard'

/** What each car of a fleet has of its own, being a booking by itself. */
export function FleetCarFacts({ booking, vehicle }: { booking: BookingBean; vehicle: VehicleBean }) {
  const status = vehicle.bookingStatus ?? booking.bookingStatus
  const reference = vehicle.bookingReferenceNo || booking.bookingReferenceNo || '* Auto Generate'
  return (
    <SummaryFacts isWhite>
      <AppDetail label="Booking Status" text={status.display} color={status.color} />
      <div className={layout.pair}>
        <AppDetail label="Booking No." text={vehicle.bookingNo} />
        <AppDetail label="Booking Ref No." text={reference} />
      </div>
      <div className={layout.pair}>
        <AppDetail label="Estimated Delivery" text={estimatedDeliveryInfo(vehicle, '\n')} />
        <AppDetail label="Preferred Excise Year" text={vehicle.exciseYear?.title} />
      </div>
    </SummaryFacts>
  )
}
