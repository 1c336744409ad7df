import { QuotationService } from '../api/QuotationService'
import type { QuotationDetails } from '../api/quotations'
import { getLeadCustomerDetail } from '../contacts/detail/getLeadCustomerDetail'
import { UserContactBean } from '../contacts/UserContactBean'
import { bookingTypeFromString } from '../model/BookingType'
import { quotationStatusFromString } from '../model/QuotationStatus'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { updateBookingPrice } from '../vehicles/price/fillPrice'
import { getVehicle } from '../vehicles/price/getVehicle'
import { readStoredPrice } from '../vehicles/price/storedPrice'
import type { VehicleBean } from '../vehicles/price/VehicleBean'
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
export async function getQuotationAnew({ quotationId, fleetId }: QuotationBean): Promise<QuotationBean | null> {
  if (!fleetId) return (await getQuotation([quotationId ?? ''])).data
  const { data } = await QuotationService.getCSMQuotation()
  const cars = (data?.quotations ?? []).filter((row) => row.fleetId === fleetId)
  return (await getQuotation(cars.map((car) => car.quotationId ?? ''))).data
}

async function toQuotationBean(first: QuotationDetails, others: QuotationDetails[]): Promise<QuotationBean> {
  const [contact, ...vehicles] = await Promise.all([readContact(first), ...[first, ...others].map(readVehicle)])
  const isFleet = others.length > 0 || bookingTypeFromString(first.quotationType) === 'FLEET'
  return Object.assign(new QuotationBean(contact), {
    quotationId: first.quotationId,
    quotationType: isFleet ? 'FLEET' : 'NORMAL',
    ...(isFleet ? { fleetVehicles: vehicles } : { vehicle: vehicles[0] }),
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
  const contact = await getLeadCustomerDetail(leadId)
  return (
    contact?.toContactBean() ??
    new UserContactBean({ id: leadId, name: callingName ?? '', isCorporate: isCorporate === '1' })
  )
}

/** A quoted car costs what was agreed, but for the selling price, which is today's. */
async function readVehicle(details: QuotationDetails): Promise<VehicleBean> {
  const vehicle = await getVehicle(details)
  Object.assign(vehicle, {
    quotationId: details.quotationId,
    remarks: details.remark,
    vehiclePricing: readStoredPrice(details),
  })
  updateBookingPrice(vehicle)
  return vehicle
}
