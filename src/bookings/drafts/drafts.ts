import { type BookingDraftDB, BookingDraftDBEnt, type DraftVehicle, DraftVehicleEnt } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { writeChoices } from '../../forms/recordFields'
import type { BookingFlowStep } from '../../model/BookingFlowStep'
import { pick } from '../../qel/core/pick'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import { toast } from '../../widgets/dialogs/toast'
import type { BookingBean } from '../BookingBean'
import { DELIVERY, KEPT } from '../record/bookingFields'
import { bookingIdOf, writeVehicle } from '../record/bookingVehicle'
import { readBooking } from '../record/readBooking'
import { writeBooking } from '../record/writeBooking'

// A booking that is not finished stays on the device, with all that the form holds and the step that it is at.

/** Keeps the booking as it is, in place of its draft from before. False when it could not be written. */
export async function saveBookingToDraft(booking: BookingBean, step: BookingFlowStep): Promise<boolean> {
  return storeDraft(await writeDraft(booking, step))
}

export const storeDraft = (draft: BookingDraftDB) => announce(SyncServiceDB.syncDraftBookings([draft]))

/** Writes a part of a draft, if there is one. */
export const changeDraft = ({ bookingId }: BookingBean, changes: Partial<BookingDraftDB>) =>
  announce(SyncServiceDB.updateDraftBooking(bookingId, changes))

async function announce(writing: Promise<boolean>): Promise<boolean> {
  const isStored = await writing
  if (isStored) QELBusEvent.get().send({ code: 'NewBookingDraft', source: 'NewBookingScreen', data: null })
  return isStored
}

export async function writeDraft(booking: BookingBean, step: BookingFlowStep): Promise<BookingDraftDB> {
  const { bookingId, bookingStatus, isFleet, vehicle, fleetVehicles } = booking
  const record = await writeBooking(booking)
  const now = new Date()
  return BookingDraftDBEnt.newInstance({
    ...pick(booking, KEPT),
    ...record,
    ...(isFleet
      ? { vehicles: fleetVehicles.map((car) => writeCar(car, record.fleetId ?? null)) }
      : writeVehicle(vehicle, bookingId)),
    interestedModels: namesOfModels(booking) || booking.interestedModels,
    previousBookingStep: step.value,
    bookingStatus: bookingStatus.value,
    bookingDate: now,
    createdDate: now,
    modifiedDate: now,
    status: '1',
  })
}

/** As the server names them once the booking is sent. */
function namesOfModels({ vehicles }: BookingBean): string {
  return [...new Set(vehicles.flatMap(({ model }) => model?.modelGroupDesc ?? []))].join(', ')
}

function writeCar(car: VehicleBean, fleetId: string | null): DraftVehicle {
  const { bookingNo, bookingReferenceNo, bookingStatus } = car
  return DraftVehicleEnt.newInstance({
    ...writeVehicle(car, bookingIdOf(car)),
    ...writeChoices(DELIVERY, car),
    fleetId,
    bookingNo,
    bookingReferenceNo,
    bookingStatus: bookingStatus?.value ?? null,
  })
}

/** The booking as it was left; null when there is no such draft. */
export async function getDraftBookingDetails(draftId: string): Promise<BookingBean | null> {
  const draft = await SyncServiceDB.getDraftBookingById(draftId)
  return draft && readBooking(draft)
}

/** Those that were sent or given up. What a form still keeps of them comes too late. */
const ended = new WeakSet<BookingBean>()

export const endKeeping = (booking: BookingBean) => ended.add(booking)
export const isKeepingOver = (booking: BookingBean) => ended.has(booking)

/** Takes a draft away that is of no more use. One that stayed could be sent over the approved booking some day. */
export async function removeDraft(booking: BookingBean): Promise<void> {
  endKeeping(booking)
  if (!(await SyncServiceDB.deleteDraftBookingById(booking.bookingId))) return toast('The draft could not be removed.')
  QELBusEvent.get().send({ code: 'DeleteBookingDraft', source: 'NewBookingScreen', data: null })
}

/** Has the draft, if there is one, know of the server's booking what its user knows. */
export async function noteStates({ bookingId, knownStates }: BookingBean): Promise<void> {
  await SyncServiceDB.updateDraftBooking(bookingId, { knownStates })
}
