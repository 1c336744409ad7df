import { SyncServiceDB } from '../../db/SyncServiceDB'
import { readChoices } from '../../forms/recordFields'
import { keepEntry } from '../../masterdata/findEntry'
import { ALL_PAYMENT_METHODS } from '../../masterdata/saleLists'
import { bookingStatusFromString } from '../../model/BookingStatus'
import { modelOf } from '../../vehicles/models/CarModelBean'
import { getVehicle, getVehicleCodes } from '../../vehicles/price/getVehicle'
import { findNcd, getNCDSelections } from '../../vehicles/price/ncd'
import { bookingPriceFromVehiclePricingBean, readStoredPrice } from '../../vehicles/price/storedPrice'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import type { VehiclePricingBean } from '../../vehicles/price/VehiclePricingBean'
import { DELIVERY } from './bookingFields'
import type { BookingRecord } from './bookingRecord'

/** The id under which a car is booked. One of a fleet that is not on the server yet brings its own. */
export const bookingIdOf = ({ bookingId, id }: VehicleBean): string => bookingId || id

/** What a record names otherwise than the price of its car. */
const AMOUNTS = [
  ['bookingFeeCash', 'bookingFee'],
  ['bookingFeeEPayment', 'ePaymentAmount'],
  ['preBookFee', 'preBookFee'],
  ['sumInsured', 'sumInsured'],
] as const satisfies readonly (readonly [keyof VehiclePricingBean, keyof BookingRecord])[]

/** A car whose variant is gone keeps its codes, and one without a variant its model and its fees. */
export async function readVehicle(record: BookingRecord): Promise<VehicleBean> {
  const { bookingId, bookingNo, bookingReferenceNo, bookingStatus, fleetId, modelGroupId } = record
  const vehicle = await getVehicle({ ...record, isBooked: true })
  const group = modelGroupId && (await SyncServiceDB.getModelGroupById(modelGroupId))
  return Object.assign(vehicle, {
    ...(group && { model: modelOf(group, group.evStatus) }),
    ...(bookingId && { id: bookingId }),
    modelName: record.modelGroup || record.interestedModels,
    bookingId,
    bookingNo,
    bookingReferenceNo,
    bookingStatus: bookingStatus ? bookingStatusFromString(bookingStatus) : null,
    ...(fleetId && (await readChoices(DELIVERY, record))),
    vehiclePricing: readPrice(record),
  })
}

function readPrice(record: BookingRecord): VehiclePricingBean {
  const { bookingPrice, insurancePremium, grossPremium, ncd, accessoryList, paymentMode } = record
  const pricing = readStoredPrice({ ...bookingPrice, insurancePremium })
  pricing.bookingPriceId = bookingPrice?.bookingPriceId ?? null
  for (const [part, column] of AMOUNTS) pricing[part] = record[column] || '0.00'
  // Whoever looks at it: who may not choose a way of paying still keeps the one that was chosen.
  pricing.paymentMethod = keepEntry(ALL_PAYMENT_METHODS, paymentMode)
  if (accessoryList?.length) {
    pricing.chooseAccessories(accessoryList.map((each) => ({ kind: 'OptionalAccessoriesBean', ...each })))
  }
  if (grossPremium !== null) {
    pricing.grossPremium = grossPremium
    pricing.ncd = getNCDSelections().find(({ value }) => value === ncd) ?? findNcd(ncd)
  }
  return pricing
}

/** What a car is stored and sent with. */
export function writeVehicle(vehicle: VehicleBean, bookingId: string): Partial<BookingRecord> {
  const { vehiclePricing: pricing } = vehicle
  const { optionalAccessories, grossPremium, insurancePremium, ncd, paymentMethod } = pricing
  return {
    ...getVehicleCodes(vehicle),
    modelGroupId: vehicle.variant ? null : (vehicle.model?.modelGroupId ?? null),
    ...Object.fromEntries(AMOUNTS.map(([part, column]) => [column, pricing[part]])),
    bookingId,
    paymentMode: paymentMethod?.value ?? null,
    bookingFeeType: paymentMethod?.value ?? null,
    insurancePremium,
    bookingPrice: bookingPriceFromVehiclePricingBean(bookingId, pricing),
    accessoryList: [...(optionalAccessories ?? [])],
    grossPremium,
    ncd: ncd?.value ?? null,
  }
}
