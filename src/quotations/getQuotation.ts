import { QuotationService } from '../api/QuotationService'
import type { QuotationDetails } from '../api/quotations'
import { UserContactBean } from '../contacts/UserContactBean'
import { getUserContact } from '../contacts/userContacts'
import { bookingTypeFromString } from '../model/BookingType'
import { quotationStatusFromString } from '../model/QuotationStatus'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { getVehicle } from '../vehicles/price/getVehicle'
import { readStoredPrice } from '../vehicles/price/storedPrice'
import type { VehicleBean } from '../vehicles/price/VehicleBean'
import { linesOf } from './linesOf'
import { QuotationBean } from './QuotationBean'

/** The quotation behind a row of the lists, with all its cars: a fleet that lacks one would lose it when it is sent. */
export async function getQuotation(quotationIds: readonly string[]): Promise<DataResult<QuotationBean>> {
  const answers = await Promise.all(quotationIds.map((id) => QuotationService.getCSMQuotationDetails(id)))
  const refused = answers.find(({ success }) => !success)
  if (refused) return failed(refused.message)
  const [first, ...others] = answers.flatMap(({ data }) => (data?.quotationId ? data : []))
  if (!first || 1 + others.length < answers.length) return failed(null)
  return succeeded(await toQuotationBean(first, others))
}

/** An opened quotation as the server has it by now. A fleet may have other cars. */
export async function getQuotationAnew({ quotationId, fleetId }: QuotationBean): Promise<DataResult<QuotationBean>> {
  if (!fleetId) return getQuotation([quotationId ?? ''])
  const { data: lines, message } = linesOf(await QuotationService.getCSMQuotation())
  if (!lines) return failed(message)
  const cars = lines.filter((line) => line.fleetId === fleetId)
  return getQuotation(cars.map((car) => car.quotationId ?? ''))
}

async function toQuotationBean(first: QuotationDetails, others: QuotationDetails[]): Promise<QuotationBean> {
  const [contact, ...vehicles] = await Promise.all([readContact(first), ...[first, ...others].map(readVehicle)])
  const isFleet = others.length > 0 || bookingTypeFromString(first.quotationType) === 'FLEET'
  return Object.assign(new QuotationBean(contact), {
    quotationId: first.quotationId,
    quotationType: isFleet ? 'FLEET' : 'NORMAL',
    ...(isFleet ? { fleetVehicles: vehicles } : { vehicle: vehicles[0] }),
    callingName: first.callingName,
    fleetId: first.fleetId,
    quotationNo: first.quotationNo,
    createdDate: first.createdDate,
    status: quotationStatusFromString(first.quotationStatus),
    rejectReason: first.rejectReason,
    remark: first.remark,
  })
}

/** A contact who is not on the device stays the one whom the quotation names. */
async function readContact({ leadId, callingName, isCorporate }: QuotationDetails): Promise<UserContactBean | null> {
  if (!leadId) return null
  const contact = await getUserContact(leadId)
  return contact ?? new UserContactBean({ id: leadId, name: callingName ?? '', isCorporate: isCorporate === '1' })
}

/** A quoted car costs what was offered. The sum insured is not stored: it is today's, for a booking that is made of it. */
async function readVehicle(details: QuotationDetails): Promise<VehicleBean> {
  const vehicle = await getVehicle(details)
  const vehiclePricing = readStoredPrice(details)
  vehiclePricing.sumInsured = vehicle.variant?.sumInsured || vehiclePricing.sumInsured
  return Object.assign(vehicle, { quotationId: details.quotationId, remarks: details.remark, vehiclePricing })
}
