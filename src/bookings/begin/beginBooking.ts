import { getUserContact } from '../../contacts/userContacts'
import { COMPANY } from '../../masterdata/saleLists'
import { BookingStatus, isSettled } from '../../model/BookingStatus'
import type { BookingType } from '../../model/BookingType'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import { formatMoney } from '../../qel/core/QELMoneyUtil'
import { randomUUID } from '../../qel/core/QELStringUtil'
import type { QuotationBean } from '../../quotations/QuotationBean'
import type { BookingOrigin } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { BUYERS_PARTS, priceBasisOf } from '../../vehicles/price/fillPrice'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import { BookingBean } from '../BookingBean'
import { getBookingRows, getSubmittedRows } from '../bookingRows'
import { DraftKeeper } from '../drafts/DraftKeeper'
import { getDraftBookingDetails, removeDraft } from '../drafts/drafts'
import { takeTodaysPrice } from '../todaysPrice'
import { fillBookingWithClient } from './fillBookingWithClient'
import { getSubmittedBookingDetails } from './getSubmittedBookingDetails'
import { setDefaults } from './setDefaults'

interface Begun {
  readonly booking: BookingBean
  /** The server has it already: it is changed and sent again. */
  readonly isEdit: boolean
  readonly keeper: DraftKeeper
  /** What the user should know, such as another price than the draft had. */
  readonly news: string | null
}

/** Makes the booking that a form opens with. The refusal says what is gone meanwhile. */
export async function beginBooking(type: BookingType, origin: BookingOrigin): Promise<DataResult<Begun>> {
  try {
    const { data: booking, message } = await readOrigin(type, origin)
    if (!booking) return failed(message)
    const isClosed = async () => isSettled(await getSubmittedRows(booking))
    if (await isClosed()) {
      const { success: isCertain } = await SyncBloc.syncNormalBooking() // an approval may have been taken back
      const reason = 'This booking can no longer be changed.'
      if (await isClosed()) return isCertain ? dropDraft(booking, reason) : failed(reason)
    }
    await setDefaults(booking)
    const changes = [await takeTodaysPrice(booking), origin.quotation && (await takeBuyersCharges(booking))]
    const news = changes.filter(Boolean).join(' ') || null
    const isEdit = (await getSubmittedRows(booking)).length > 0
    return succeeded({ booking, isEdit, keeper: await DraftKeeper.open(booking), news })
  } catch (error) {
    return failed(errorText(error))
  }
}

async function readOrigin(type: BookingType, origin: BookingOrigin): Promise<DataResult<BookingBean>> {
  const { draftId, bookingId, fleetId, preBookingId, quotation, leadId } = origin
  if (draftId) return openDraft(draftId)
  if (fleetId) return found(await correctBooking(fleetId, true), 'Booking')
  if (bookingId) return found(await correctBooking(bookingId, false), 'Booking')
  if (preBookingId) return found(await convertPreBooking(preBookingId), 'Pre-booking')
  if (quotation) return succeeded(bookQuotation(type, quotation))
  return leadId ? bookForContact(type, leadId) : succeeded(newBooking(type))
}

const found = (booking: BookingBean | null, what: string) =>
  booking ? succeeded(booking) : failed(`${what} not found`)

function newBooking(bookingType: BookingType, fields: Partial<BookingBean> = {}): BookingBean {
  const bookingId = randomUUID()
  return new BookingBean({ bookingId, bookingType, fleetId: bookingType === 'FLEET' ? bookingId : null, ...fields })
}

/** What the server had when the draft was made may have been given to another adviser since. */
async function openDraft(draftId: string): Promise<DataResult<BookingBean>> {
  const draft = await getDraftBookingDetails(draftId)
  if (!draft || draft.bookingStatus === BookingStatus.DRAFT || !(await isGivenAway(draft))) return found(draft, 'Draft')
  const what = draft.bookingStatus === BookingStatus.PRE_BOOKING ? 'pre-booking' : 'booking'
  return dropDraft(draft, `This ${what} is no longer yours.`)
}

/** Nobody could send the draft any more, nor get rid of it. */
async function dropDraft(booking: BookingBean, reason: string) {
  if (!(await getDraftBookingDetails(booking.bookingId))) return failed(reason)
  await removeDraft(booking)
  return failed(`${reason} Its draft was removed.`)
}

/** Tables that were never filled are empty, too: only the server knows. As long as it cannot be asked, the draft stays. */
async function isGivenAway({ isFleet, fleetId, bookingId, salesPersonId }: BookingBean): Promise<boolean> {
  const isMissing = async () => {
    const [row] = await getBookingRows((isFleet && fleetId) || bookingId, isFleet)
    return !row || (row.salesPersonId !== null && row.salesPersonId !== salesPersonId)
  }
  return (await isMissing()) && (await SyncBloc.syncNormalBooking()).success && (await isMissing())
}

/** What was sent and came back goes on with the corrections that were kept of it. */
async function correctBooking(id: string, isFleet: boolean): Promise<BookingBean | null> {
  const booking = await getSubmittedBookingDetails(id, isFleet)
  return booking && ((await getDraftBookingDetails(id)) ?? booking)
}

/** What a customer has begun online, unless it has become a booking meanwhile. It goes on where its draft was left. */
async function convertPreBooking(preBookingId: string): Promise<BookingBean | null> {
  const booking = await getSubmittedBookingDetails(preBookingId, false)
  if (booking?.bookingStatus !== BookingStatus.PRE_BOOKING) return null
  const draft = await getDraftBookingDetails(preBookingId)
  return draft ?? Object.assign(booking, { postcode: null, city: null, state: null })
}

async function bookForContact(type: BookingType, leadId: string): Promise<DataResult<BookingBean>> {
  const contact = await getUserContact(leadId)
  const booking = newBooking(type)
  if (!contact || !(await fillBookingWithClient(booking, contact))) return failed('Contact not found')
  if (contact.type === 'CORPORATE') booking.category = COMPANY
  return succeeded(booking)
}

function bookQuotation(type: BookingType, quotation: QuotationBean): BookingBean {
  const { contact, callingName, category, vehicle, fleetVehicles } = quotation
  return newBooking(type, {
    leadId: contact?.id ?? null,
    selectedContact: contact,
    callingName: contact?.name ?? callingName,
    category,
    ...(type === 'FLEET' ? { fleetVehicles: fleetVehicles.map(bookCar) } : { vehicle: bookCar(vehicle) }),
  })
}

/** A company may have been quoted what people pay. Charges that were typed stay; one that the list leaves out is 0.00. */
function takeBuyersCharges(booking: BookingBean): Promise<string | null> {
  const quotedAsPerson = booking.vehicles.filter(({ variant, vehiclePricing }) =>
    BUYERS_PARTS.every((part) => formatMoney(vehiclePricing[part]) === formatMoney(variant?.[part])),
  )
  return booking.agreed.refill(quotedAsPerson, booking, priceBasisOf(null))
}

/** A quotation can be booked more than once: each booking has cars of its own. */
function bookCar(quoted: VehicleBean): VehicleBean {
  return Object.assign(quoted.copy(), { id: randomUUID(), bookingId: null })
}
