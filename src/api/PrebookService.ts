import { java } from './AppWebService'
import { PreBookAssignRequestEnt } from './leadAssignment'

/** How managers give online bookings to sales advisers, judged by the message as in LeadService. */
export const PrebookService = {
  prebookAssign: java.posting('onlineBooking/mobile/assign', PreBookAssignRequestEnt),
  prebookAutoAssign: () => java.post('onlineBooking/mobile/auto-assign'),
}
