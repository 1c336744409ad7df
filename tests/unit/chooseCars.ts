import type { BookingBean } from '../../src/bookings/BookingBean'
import { getCatalogueList } from '../../src/vehicles/models/CarModelBloc'
import { chooseModel, chooseVariant } from '../../src/vehicles/price/fillPrice'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import type { VehiclePricingBean } from '../../src/vehicles/price/VehiclePricingBean'

/** Puts the cheapest model into a booking, or two of it into a fleet, with what was typed into their prices. */
export async function chooseCars(booking: BookingBean, typed: Partial<VehiclePricingBean>): Promise<BookingBean> {
  const [model] = await getCatalogueList(booking)
  if (!model) throw new Error('The dealer sells nothing')
  if (booking.isFleet) booking.fleetVehicles = [new VehicleBean(), new VehicleBean()]
  for (const vehicle of booking.vehicles) {
    chooseModel(vehicle, model)
    chooseVariant(vehicle, model, booking)
    Object.assign(vehicle.vehiclePricing, typed)
  }
  return booking
}
