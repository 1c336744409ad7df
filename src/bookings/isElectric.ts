import type { VehicleBean } from '../vehicles/price/VehicleBean'
import type { BookingBean } from './BookingBean'

/** Whether a car is electric, as far as that is known. One that is not in the catalogue any more is what it was. */
export const isElectric = (booking: BookingBean, { model }: VehicleBean) => (model ?? booking).evStatus
