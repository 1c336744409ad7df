import { getLeadCustomerDetail } from '../../contacts/detail/getLeadCustomerDetail'
import { getBookingCategories } from '../../masterdata/saleLists'
import type { BookingType } from '../../model/BookingType'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { randomUUID } from '../../qel/core/QELStringUtil'
import type { QuotationBean } from '../../quotations/QuotationBean'
import type { BookingOrigin } from '../../screens'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import { BookingBean } from '../BookingBean'
import { fillBookingWithClient } from './fillBookingWithClient'
import { setDefaults } from './setDefaults'

interface Begun {
  readonly booking: BookingBean
  /** The server has it already: it is changed and sent again. */
  readonly isEdit: boolean
}

/** Makes the booking that a form opens with. The refusal says what is gone meanwhile. */
export async function beginBooking(type: BookingType, origin: BookingOrigin): Promise<DataResult<Begun>> {
  const { data: booking, message } = await readOrigin(type, origin)
  if (!booking) return failed(message)
  await setDefaults(booking)
  return succeeded({ booking, isEdit: false })
}

async function readOrigin(type: BookingType, { quotation, leadId }: BookingOrigin): Promise<DataResult<BookingBean>> {
  if (quotation) return succeeded(bookQuotation(type, quotation))
  if (leadId) return bookForContact(type, leadId)
  return succeeded(newBooking(type))
}

function newBooking(bookingType: BookingType, fields: Partial<BookingBean> = {}): BookingBean {
  return new BookingBean({ bookingType, fleetId: bookingType === 'FLEET' ? randomUUID() : null, ...fields })
}

async function bookForContact(type: BookingType, leadId: string): Promise<DataResult<BookingBean>> {
  const contact = (await getLeadCustomerDetail(leadId))?.toContactBean()
  const booking = newBooking(type)
  if (!contact || !(await fillBookingWithClient(booking, contact))) return failed('Contact not found')
  const isCompany = contact.type === 'CORPORATE'
  if (isCompany) booking.category = getBookingCategories().find(({ payload }) => payload === 'COMPANY') ?? null
  return succeeded(booking)
}

function bookQuotation(type: BookingType, { contact, vehicle, fleetVehicles }: QuotationBean): BookingBean {
  return newBooking(type, {
    leadId: contact?.id ?? null,
    selectedContact: contact,
    callingName: contact?.name ?? null,
    ...(type === 'FLEET' ? { fleetVehicles: fleetVehicles.map(bookCar) } : { vehicle: bookCar(vehicle) }),
  })
}

/** A quotation can be booked more than once: each booking has cars of its own. */
function bookCar(quoted: VehicleBean): VehicleBean {
  return Object.assign(quoted.copy(), { id: randomUUID(), bookingId: null })
}
