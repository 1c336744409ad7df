import { java } from './AppWebService'
import { type PreBookAssignRequest, PreBookAssignRequestEnt } from './leadAssignment'

/** How managers give online bookings to sales advisers, judged by the message as in LeadService. */
export const PrebookService = {
  prebookAssign: (request: PreBookAssignRequest) =>
    java.post('onlineBooking/mobile/assign', PreBookAssignRequestEnt.toJson(request)),
  prebookAutoAssign: () => java.post('onlineBooking/mobile/auto-assign'),
}
