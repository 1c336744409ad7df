import { VehicleDetailsBean } from './VehicleDetailsBean'

/** The server takes four further cars by brand and model, and the rest in one text. */
export function newVehicle(vehicles: readonly VehicleDetailsBean[]): VehicleDetailsBean {
  return new VehicleDetailsBean({ isOther: vehicles.length === 4 && !vehicles.some(({ isOther }) => isOther) })
}
