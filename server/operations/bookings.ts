import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import { isSettled } from '../../src/model/BookingStatus'
import { accepted, refused } from '../Answer'
import { readField, readParts, readTexts } from '../ApiRequest'
import { BadRequest } from '../BadRequest'
import type { Data } from '../Data'
import { PICTURES } from '../data/bookingPictures'
import type { Booking } from '../data/bookings'
import type { SampleUser } from '../data/users'
import { exchange } from '../exchange'
import { money } from '../money'
import { nextNumber } from '../numbers'
import type { Call, Operation } from '../Operation'
import { Refusal } from '../Refusal'
import { refuseUnlessOwn, rightsOf } from '../rights'
import { isManager } from '../staff'
import { now, readLastSync, TIME_T } from '../times'

/** Bookings, the pictures that belong to them, and what managers decide. */
export const bookingOperations: Operation[] = [
  {
    address: 'php POST syncBookings',
    answer({ request, data }, user) {
      const bookings = exchange(data.bookings, {
        record: NormalBookingRequestEnt,
        sent: readBookings(readField(request.body, 'bookings')),
        since: readLastSync(request.body),
        ...rightsOf(user, data),
        complete: (booking, stored) => completeBooking(data, user, booking, stored),
        // What is still here and belongs to a fleet that was sent, but was not among its cars, has left it.
        ended: (cars) => withoutPictures(data, carsBeside(cars, data.bookings.rows)),
      })
      return accepted({ lastSyncDate: now(TIME_T), bookings })
    },
  },
  {
    address: 'php POST uploadBookingNricSignature',
    answer({ request, data }, user) {
      const parts = readParts(request)
      const [bookingId, again] = parts
        .filter(({ name }) => name === 'bookingId')
        .map(({ content }) => content.toString())
      if (!bookingId || bookingId !== again) throw new BadRequest('The form names the booking twice')

      const files = parts.filter(({ name }) => name !== 'bookingId')
      const unknown = files.find(({ name }) => !PICTURES.includes(name ?? ''))
      if (unknown) throw new BadRequest(`A booking has no picture "${unknown.name}"`)
      // Pictures come before their booking: one that is not there yet is nobody's.
      refuseUnlessOpen(data, user, data.bookings.find(bookingId))
      for (const { name, content } of files) {
        data.bookingPictures.save({ bookingId, name: name ?? '', picture: content.toString('base64') })
      }
      return accepted()
    },
  },
  resend('bookings/resendBForm', 'bookingId'),
  resend('bookings/resendFleetBForm', 'fleetId'),
  decide('sm/approveBooking', 'bookingId', 'TULM_SM_APPROVED'),
  decide('sm/approveFleetBooking', 'fleetId', 'TULM_SM_APPROVED'),
  decide('sm/rejectBooking', 'bookingId', 'TULM_SM_REJECTED'),
  decide('sm/rejectFleetBooking', 'fleetId', 'TULM_SM_REJECTED'),
]

type Id = 'bookingId' | 'fleetId'

function resend(path: string, id: Id): Operation {
  return {
    address: `php POST ${path}`,
    answer(call, user) {
      // Everybody who sees a booking can have the form sent, but only who may change it leaves a mark there.
      const sent = findBookings(call, user, id).filter(rightsOf(user, call.data).isOwn)
      for (const car of sent) call.data.bookings.save({ ...car, isBookingFormSent: '1' })
      return accepted(null, 'The booking form was sent again')
    },
  }
}

/** Managers may think better of a decision, until the dealer's system has gone on with it. */
const TO_DECIDE: unknown[] = ['TULM_WAIT', 'TULM_SM_REJECTED', 'TULM_SM_APPROVED', 'NEW']

function decide(path: string, id: Id, bookingStatus: string): Operation {
  return {
    address: `php POST ${path}`,
    answer(call, user) {
      if (!isManager(user)) return refused('Only a sales manager can decide on bookings')
      const cars = findBookings(call, user, id)
      if (!cars.some((car) => TO_DECIDE.includes(car.bookingStatus))) {
        return refused('This booking does not wait for a decision.')
      }
      const isApproved = bookingStatus === 'TULM_SM_APPROVED'
      const { reason } = readTexts(call.request.body, ['reason'])
      const decision = { bookingStatus, approveDate: isApproved ? now() : null, reason: isApproved ? null : reason }
      for (const car of cars) call.data.bookings.save({ ...car, ...decision })
      const message = isApproved ? 'Booking approved' : 'Booking rejected'
      return accepted({ success: true, message, data: null }, message)
    },
  }
}

/** A booking, or all of a fleet. */
function findBookings({ request, data }: Call, user: SampleUser, id: Id): Booking[] {
  const wanted = readTexts(request.body, [id])[id]
  const { isSeen } = rightsOf(user, data)
  const found = data.bookings.rows.filter((row) => wanted && row[id] === wanted && isSeen(row))
  if (found.length === 0) throw new Refusal('There is no such booking')
  return found
}

/** A fleet is kept as one booking for each of its cars. */
function readBookings(sent: unknown): unknown {
  if (sent === null) return []
  if (!Array.isArray(sent)) return sent
  return sent.flatMap((booking: unknown) => {
    const cars = readField(booking, 'modals')
    if (cars === undefined) return [booking]
    if (!Array.isArray(cars)) throw new BadRequest('A fleet comes with a list of its cars')
    // Only the fleet as a whole names the contact.
    const { fleetId, leadId } = readTexts(booking, ['fleetId', 'leadId'])
    return cars.map((car: Booking | null) => ({ ...car, fleetId, leadId: car?.leadId || leadId }))
  })
}

function carsBeside(sent: Booking[], stored: Booking[]): Booking[] {
  const cars = new Set(sent.map(({ bookingId }) => bookingId))
  const fleets = new Set(sent.flatMap(({ fleetId }) => fleetId || []))
  return stored.filter(({ bookingId, fleetId }) => fleetId && fleets.has(fleetId) && !cars.has(bookingId))
}

/** Pictures go with their booking: a new one of the same id would show them to whoever sends it. */
function withoutPictures({ bookingPictures }: Data, left: Booking[]): Booking[] {
  const ids = new Set(left.map(({ bookingId }) => bookingId))
  if (ids.size > 0) bookingPictures.rows = bookingPictures.rows.filter(({ bookingId }) => !ids.has(bookingId))
  return left
}

/**
 * Nobody writes over a colleague's booking, nor over one that has gone on to the dealer's system. The cars of a fleet stand
 * and fall together.
 */
function refuseUnlessOpen(data: Data, user: SampleUser, booking: Pick<Booking, 'bookingId' | 'fleetId'> | undefined) {
  if (!booking) return
  const { bookingId, fleetId } = booking
  const cars = data.bookings.rows.filter((row) => (fleetId ? row.fleetId === fleetId : row.bookingId === bookingId))
  refuseUnlessOwn(cars, rightsOf(user, data))
  if (isSettled(cars)) throw new Refusal('This booking was decided on meanwhile and can no longer be changed.')
}

/** What the dealer's system alone knows of a booking. */
const OWN_FIELDS = [
  'reason',
  'designation',
  'dealerTaxIndicator',
  'taxId',
  'taxZone',
  'taxRegDate',
  'chequeNumber',
  'isOfficeSale',
  'specialSalesStatus',
  'approveDate',
  'registrationDate',
  'registrationNo',
  'chassisNo',
  'receiptNo',
  'paidDate',
  'assignBy',
  'onlineBookingId',
  'trackingRefNo',
  'testDrive',
  'hasBookingFormFile',
  'isBookingFormSent',
] as const

function completeBooking(data: Data, user: SampleUser, booking: Booking, stored: Booking | undefined): Booking {
  if (booking.bookingStatus === 'DRAFT') throw new BadRequest('Drafts stay on the device')
  refuseUnlessOpen(data, user, stored)
  refuseUnlessOpen(data, user, booking)
  // A manager may add a car to an adviser's fleet.
  const beside = data.bookings.rows.find(({ fleetId }) => fleetId && fleetId === booking.fleetId)
  const own = Object.fromEntries(OWN_FIELDS.map((field) => [field, stored?.[field] ?? null]))
  const variant = data.modelTypes.find(booking.modelTypeCode)
  const model = variant ? (data.modelGroups.find(variant.modelGroupId)?.modelGroupDesc ?? null) : null
  return {
    ...booking,
    ...own,
    bookingNo: stored?.bookingNo ?? nextNumber(data.bookings.rows, 'bookingNo', 'BK'),
    bookingReferenceNo: stored?.bookingReferenceNo ?? nextNumber(data.bookings.rows, 'bookingReferenceNo', 'TR'),
    createdDate: stored?.createdDate ?? now(),
    salesPersonId: (stored ?? beside ?? { salesPersonId: user.icNumber }).salesPersonId,
    modelGroup: model,
    interestedModels: model,
    bookingFee: wholeFee(booking),
    // Whatever a device says of it. Customers who sign by themselves get a link.
    bookingStatus: booking.isDigitalSign === '1' ? 'TULM_PENDING_SIGNATURE' : 'TULM_WAIT',
  }
}

/** The fee as the office books it: what was paid in cash and what was paid online. */
function wholeFee({ paymentMode, bookingFee, ePaymentAmount }: Booking): string | null {
  if (paymentMode?.toLowerCase() !== 'both') return bookingFee
  return money(Number(bookingFee) + Number(ePaymentAmount))
}
