import { type FleetBookingRequest, FleetBookingRequestEnt } from '../../api/FleetBookingRequest'
import {
  emptyNormalBookingRequest,
  type NormalBookingRequest,
  NormalBookingRequestEnt,
} from '../../api/NormalBookingRequest'
import { isCompany } from '../../model/BookingCategory'
import { BookingStatus } from '../../model/BookingStatus'
import { match } from '../../qel/core/QELStringUtil'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import type { BookingBean } from '../BookingBean'
import { isElectric } from '../isElectric'
import { bookingIdOf, writeVehicle } from './bookingVehicle'
import { writeBooking } from './writeBooking'

// What the office writes stays out, also when a booking is sent again: the server keeps it.

export async function toNormalBookingRequest(booking: BookingBean): Promise<NormalBookingRequest> {
  return NormalBookingRequestEnt.newInstance({
    ...(await writeSale(booking)),
    ...writeCar(booking.vehicle, booking.bookingId),
    isFromDms: '',
    isSyncedToDms: '',
    evStatus: isElectric(booking, booking.vehicle) ?? booking.refDealer !== null,
  })
}

/** The fleet with a booking for each of its cars. */
export async function toFleetBookingRequest(booking: BookingBean): Promise<FleetBookingRequest> {
  const { leadId, bookingReferenceNo, refDealer, ...sale } = await writeSale(booking)
  const modals = booking.fleetVehicles.map((car) => {
    const evStatus = isElectric(booking, car) ?? false
    return {
      ...emptyNormalBookingRequest(),
      ...sale,
      ...writeCar(car, bookingIdOf(car)),
      ...writeDelivery(car),
      pdpaIndicator: booking.pdpaIndicator ? '1' : '0',
      evStatus,
      refDealer: evStatus ? (refDealer ?? '') : '',
    }
  })
  const evStatus = modals.some((car) => car.evStatus)
  return FleetBookingRequestEnt.newInstance({
    ...sale,
    leadId,
    bookingReferenceNo,
    dealerTaxIndicator: '',
    evStatus,
    refDealer: evStatus ? refDealer : '',
    modals,
  })
}

/** What normal bookings and fleets name alike. */
type Sale = Partial<Omit<NormalBookingRequest, 'registrationDate'>>

/** Everything but the cars. However often a booking is sent, the manager decides anew. */
async function writeSale(booking: BookingBean): Promise<Sale> {
  const { tinNo, priceType, priceStructure, compPostcode, compCityCode, compState, compCountry, ...record } =
    await writeBooking(booking)
  const now = new Date()
  return {
    ...record,
    ...(isCompany(record.category) && {
      postcode: compPostcode,
      cityCode: compCityCode,
      state: compState,
      country: compCountry,
    }),
    ...(!match(record.category, 'GOVERNMENT') && { tinNo }),
    age: record.age ?? '0',
    priceStructure: priceType,
    specialSalesCat: priceStructure,
    bookingStatus: BookingStatus.TULM_PENDING_APPROVAL.value,
    bookingDate: now,
    createdDate: now,
    modifiedDate: now,
    status: '1',
  }
}

/** A fee that the way of paying does not have is not sent. */
function writeCar(car: VehicleBean, bookingId: string): Partial<NormalBookingRequest> {
  const { accessoryList, grossPremium, ncd, modelGroupId, ...record } = writeVehicle(car, bookingId)
  const { showBookingFeeCash, showBookingFeeEPayment } = car.vehiclePricing
  return {
    ...record,
    ...(!showBookingFeeCash && { bookingFee: '0.00' }),
    ...(!showBookingFeeEPayment && { ePaymentAmount: '0.00' }),
  }
}

function writeDelivery({ estimatedDeliveryMonth, estimatedDeliveryDay, exciseYear }: VehicleBean) {
  return {
    estimatedDeliveryMonth: estimatedDeliveryMonth?.title ?? '',
    estimatedDeliveryDay: estimatedDeliveryDay?.title ?? '',
    exciseYear: exciseYear?.title ?? '',
  }
}
