import { autorun, runInAction } from 'mobx'
import type { AppImageBean } from '../model/AppImageBean'
import { compareTexts } from '../qel/core/compareTexts'
import { getVehicleCodes } from '../vehicles/price/getVehicle'
import { dropFault, toastFault } from '../widgets/dialogs/toast'
import type { BookingBean } from './BookingBean'

// A customer signs for certain cars at a certain price. For others the signature does not hold.

/** `signedFor` are the cars as the customer saw them, see `carsOf`. */
export function sign(booking: BookingBean, signature: AppImageBean, signedFor = carsOf(booking)): void {
  dropFault() // it may ask for this very signature; what follows may ask for another one
  runInAction(() => Object.assign(booking, { signature, signedFor }))
}

/** Each car with its variant, colour and "Net Invoice Value". In which order they stand makes no difference. */
export function carsOf({ vehicles }: BookingBean): string {
  const cars = vehicles.map((car) => {
    const { modelTypeCode, exteriorColor } = getVehicleCodes(car)
    return [modelTypeCode, exteriorColor, car.vehiclePricing.netInvoiceValue].join(' ')
  })
  return cars.sort(compareTexts).join(', ')
}

/**
 * As long as the signature shows, takes it back when it was given for other cars. Not before: who changes a car and changes
 * it back has lost nothing.
 */
export function followSignature(booking: BookingBean): () => void {
  return autorun(() => {
    if (!booking.signature || booking.signedFor === carsOf(booking)) return
    runInAction(() => Object.assign(booking, { signature: null, signedFor: null, termsAccepted: false }))
    toastFault('The customer signed for another car or price. Please ask for a new signature.')
  })
}
