import { java } from './AppWebService'
import { PreBookAssignRequestEnt } from './leadAssignment'

const options = { tellsConnection: true }

/** How managers give online bookings to sales advisers, judged by the message as in LeadService. */
export const PrebookService = {
  prebookAssign: java.posting('onlineBooking/mobile/assign', PreBookAssignRequestEnt, options),
  prebookAutoAssign: () => java.post('onlineBooking/mobile/auto-assign', undefined, options),
}
