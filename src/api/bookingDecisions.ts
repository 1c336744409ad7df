import { type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { standardResponseEnt } from './StandardResponse'

export const SMApproveBookingRequestEnt = record('SMApproveBookingRequest', {
  bookingId: STRING,
})
export interface SMApproveBookingRequest extends RecordOf<typeof SMApproveBookingRequestEnt> {}

export const SMRejectBookingRequestEnt = record('SMRejectBookingRequest', {
  bookingId: STRING,
  reason: STRING,
})
export interface SMRejectBookingRequest extends RecordOf<typeof SMRejectBookingRequestEnt> {}

export const SMApproveFleetBookingRequestEnt = record('SMApproveFleetBookingRequest', {
  fleetId: STRING,
})
export interface SMApproveFleetBookingRequest extends RecordOf<typeof SMApproveFleetBookingRequestEnt> {}

export const SMRejectFleetBookingRequestEnt = record('SMRejectFleetBookingRequest', {
  fleetId: STRING,
  reason: STRING,
})
export interface SMRejectFleetBookingRequest extends RecordOf<typeof SMRejectFleetBookingRequestEnt> {}

export const ResendNormalBookingFormRequestEnt = record('ResendNormalBookingFormRequest', {
  bookingId: STRING,
})
export interface ResendNormalBookingFormRequest extends RecordOf<typeof ResendNormalBookingFormRequestEnt> {}

export const ResendFleetBookingFormRequestEnt = record('ResendFleetBookingFormRequest', {
  fleetId: STRING,
})
export interface ResendFleetBookingFormRequest extends RecordOf<typeof ResendFleetBookingFormRequestEnt> {}

/** What the server says to any approval or rejection: one more envelope in its answer's own. */
export const BookingDecisionEnt = standardResponseEnt()
