import type { SaleTerms } from '../models/SaleTerms'
import type { AddVehicleType } from '../price/AddVehicleType'
import { isKnownByCode } from '../price/getVehicle'
import { mayBook, NOT_ALLOWED } from '../price/mayBook'
import type { VehicleBean } from '../price/VehicleBean'

/** What one car of a fleet still lacks, in words for the user. Those that were quoted have no delivery yet. */
export function faultOfVehicle(vehicle: VehicleBean, type: AddVehicleType, terms: SaleTerms | null): string | null {
  const { model, color, estimatedDeliveryMonth, estimatedDeliveryDay, exciseYear } = vehicle
  if (!model && !isKnownByCode(vehicle, type)) return 'Please select a model'
  if (color?.isWithdrawn) return 'Please select another color'
  if (type !== 'BOOKING') return null
  if (!mayBook(model, terms)) return NOT_ALLOWED
  if (!estimatedDeliveryMonth) return 'Please select estimated delivery month'
  if (!estimatedDeliveryDay) return 'PLease select estimated delivery day'
  return exciseYear ? null : 'Please select excise year'
}
