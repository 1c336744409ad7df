import type { BookingDB } from '../../db/bookings'
import { BookingStatus } from '../../model/BookingStatus'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import { changeOnServer } from '../../sync/changeOnServer'
import { SyncBloc } from '../../sync/SyncBloc'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { getSubmittedRows } from '../bookingRows'
import { noteStates, removeDraft } from '../drafts/drafts'
import { toFleetBookingRequest, toNormalBookingRequest } from '../record/bookingRequests'
import { stateOnceSent } from '../record/bookingState'
import { offerOf, sendAsSeen } from '../todaysPrice'
import { findChange } from './findChange'
import { askToSubmit, hasOwnSignature } from './submissionPrompts'
import { tellChange } from './tellChange'
import { isPictureMissing, uploadPictures } from './uploadPictures'

const PICTURE_MISSING = 'The server has the booking, but not all of its pictures. Please submit it again.'

let isUnderWay = false

/**
 * Sends a booking, new or changed, to the manager for approval. Null when the user stopped at a question, or has to look at
 * the price again. After a failure the draft is still there, and the next try sends the same booking, not another one. For
 * `leaveForm` see `tellChange`.
 */
export async function processAndSubmitBooking(
  booking: BookingBean,
  leaveForm?: () => Promise<unknown>,
): Promise<DataResult<unknown> | null> {
  if (isUnderWay) return null
  isUnderWay = true
  const seen = offerOf(booking)
  try {
    if (!(await hasOwnSignature()) || !(await askToSubmit(booking))) return null
    const inStep = await bringInStep(booking, leaveForm)
    if (!inStep?.success) return inStep
    return await whileLoading((session) =>
      orFailed(
        'Submit booking error',
        sendAsSeen(booking, seen, () => submit(booking, session)),
      ),
    )
  } finally {
    isUnderWay = false
  }
}

/**
 * What others have decided or corrected is not overwritten unseen. Null when the user rather sends nothing. Of a booking that
 * was never sent the server knows nothing.
 */
async function bringInStep(booking: BookingBean, leaveForm?: () => Promise<unknown>): Promise<DataResult | null> {
  while (booking.knownStates || booking.bookingStatus !== BookingStatus.DRAFT) {
    const { success, message, data: change } = await whileLoading(() => findChange(booking))
    if (!success) return failed(message)
    if (!change) break
    // It is told until it was seen. What is final stays a change: nothing is ever sent over it.
    const see = async () => {
      if (change.isFinal) return
      booking.knownStates = change.now?.knownStates ?? null
      await noteStates(booking)
    }
    const isSent = await tellChange(change, leaveForm && (() => see().then(leaveForm)))
    if (!isSent) return null
    await see()
  }
  return succeeded()
}

async function submit(booking: BookingBean, session: AbortSignal): Promise<DataResult<unknown>> {
  if (booking.vehicles.length === 0) return failed('You have not added any vehicle yet')
  const uploaded = await orFailed('Upload NRIC Signature error', uploadPictures(booking, session))
  if (!uploaded.success || session.aborted) return uploaded
  const result = await changeOnServer('BOOKINGS', orFailed('Submit booking error', post(booking)))
  if (!result.success) return result
  // The draft still has what the server has dropped.
  if (await isPictureMissing(uploaded.data ?? [])) return failed(PICTURE_MISSING)
  await removeDraft(booking)
  return result
}

async function post(booking: BookingBean): Promise<DataResult> {
  // The answer may get lost, and the app with it. The next try then knows its own booking again.
  await noteState(booking)
  if (!booking.isFleet) return SyncBloc.syncNormalBooking({ newBookings: [await toNormalBookingRequest(booking)] })
  const result = await SyncBloc.syncFleetBooking({ newBookings: [await toFleetBookingRequest(booking)] })
  // The server may have kept some of the cars.
  if (!result.success) await noteState(booking, await getSubmittedRows(booking))
  return result
}

async function noteState(booking: BookingBean, cars?: readonly BookingDB[]): Promise<void> {
  booking.knownStates = [...(booking.knownStates ?? []), await stateOnceSent(booking, cars)]
  await noteStates(booking)
}

async function orFailed<Result>(what: string, step: Promise<Result>): Promise<Result | DataResult<never>> {
  try {
    return await step
  } catch (error) {
    return failed(`${what}: ${errorText(error)}`)
  }
}
