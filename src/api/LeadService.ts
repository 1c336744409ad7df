import { java } from './AppWebService'
import { LeadAssignRequestEnt, LeadCustomerAssignResponseEnt } from './leadAssignment'

const tellsConnection = true
const LEADS = { data: LeadCustomerAssignResponseEnt, tellsConnection }

/** How managers give new leads to sales advisers. An assignment is done when the message says "Assigned successfully". */
export const LeadService = {
  getUnAssignedLeadsList: () => java.get('leads/unassigned', LEADS),
  getAssignedLeadsList: () => java.get('leads/assigned', LEADS),

  leadAssign: java.posting('leads/assign', LeadAssignRequestEnt, { tellsConnection }),
  leadAutoAssign: () => java.post('leads/auto-assign', undefined, { tellsConnection }),
}
