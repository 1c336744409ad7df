import { java } from './AppWebService'
import { LeadAssignRequestEnt, LeadCustomerAssignResponseEnt } from './leadAssignment'

/** How managers give new leads to sales advisers. An assignment is done when the message says "Assigned successfully". */
export const LeadService = {
  getUnAssignedLeadsList: () => java.get('leads/unassigned', { data: LeadCustomerAssignResponseEnt }),
  getAssignedLeadsList: () => java.get('leads/assigned', { data: LeadCustomerAssignResponseEnt }),

  leadAssign: java.posting('leads/assign', LeadAssignRequestEnt),
  leadAutoAssign: () => java.post('leads/auto-assign'),
}
