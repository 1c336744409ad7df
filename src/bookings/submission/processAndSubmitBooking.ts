import { type DataResult, failed } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import { SyncBloc } from '../../sync/SyncBloc'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { removeDraft } from '../drafts/drafts'
import { toFleetBookingRequest, toNormalBookingRequest } from '../record/bookingRequests'
import { askToSubmit, hasOwnSignature } from './submissionPrompts'
import { uploadPictures } from './uploadPictures'

let isUnderWay = false

/**
 * Sends a booking, new or changed, to the manager for approval. Null when the user stopped at a question. After a failure
 * the draft is still there, and the next try sends the same booking, not another one.
 */
export async function processAndSubmitBooking(booking: BookingBean): Promise<DataResult<unknown> | null> {
  if (isUnderWay) return null
  isUnderWay = true
  try {
    if (!(await hasOwnSignature()) || !(await askToSubmit(booking))) return null
    return await whileLoading(() => submit(booking))
  } finally {
    isUnderWay = false
  }
}

async function submit(booking: BookingBean): Promise<DataResult<unknown>> {
  if (booking.vehicles.length === 0) return failed('You have not added any vehicle yet')
  const uploaded = await orFailed('Upload NRIC Signature error', uploadPictures(booking))
  if (!uploaded.success) return uploaded
  const result = await orFailed('Submit booking error', post(booking))
  if (result.success) await removeDraft(booking)
  return result
}

async function post(booking: BookingBean): Promise<DataResult> {
  return booking.isFleet
    ? SyncBloc.syncFleetBooking({ newBookings: [await toFleetBookingRequest(booking)] })
    : SyncBloc.syncNormalBooking({ newBookings: [await toNormalBookingRequest(booking)] })
}

async function orFailed(what: string, step: Promise<DataResult<unknown>>): Promise<DataResult<unknown>> {
  try {
    return await step
  } catch (error) {
    return failed(`${what}: ${errorText(error)}`)
  }
}
