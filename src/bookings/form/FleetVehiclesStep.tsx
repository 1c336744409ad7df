import { FleetVehicles } from '../../vehicles/fleet/FleetVehicles'
import { AppFormTips } from '../../widgets/notices/AppFormTips'
import type { BookingBean } from '../BookingBean'
import { ReferenceDealerField } from './ReferenceDealerField'

/** The cars of a fleet, each with its own price and delivery. */
export function FleetVehiclesStep({ booking }: { booking: BookingBean }) {
  return (
    <>
      <AppFormTips text="Add the required vehicles to the fleet list and proceed by pressing Send." />
      <FleetVehicles vehicles={booking.fleetVehicles} type="BOOKING" terms={booking} />
      <ReferenceDealerField booking={booking} />
    </>
  )
}
