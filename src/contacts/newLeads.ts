import { LeadStatusType } from '../model/LeadStatusType'

/** What tells how far a contact has come. */
export interface Standing {
  readonly status: LeadStatusType
  readonly convertedDate: Date | null
  readonly assignedBy: string | null
  readonly isCorporate: boolean
}

const { HOT, WARM, COLD, NOT_INTERESTED, NOT_INTERESTED2, NO_RESPONSE } = LeadStatusType
const OPEN: ReadonlySet<LeadStatusType> = new Set([HOT, WARM, COLD, NOT_INTERESTED, NOT_INTERESTED2, NO_RESPONSE])

/** Somebody whom a manager has handed out and whom nobody has won as a prospect yet. Companies need no manager. */
export function isNewLead({ status, convertedDate, assignedBy, isCorporate }: Standing): boolean {
  return OPEN.has(status) && !convertedDate && (isCorporate || Boolean(assignedBy))
}

export function isNewProspect({ status, convertedDate }: Standing): boolean {
  return OPEN.has(status) && convertedDate !== null
}

/** Whether only the outcome of a call can be noted: a new lead can neither be edited nor deleted. Companies always can. */
export function takesOutcomesOnly(contact: Standing): boolean {
  return isNewLead(contact) && !contact.isCorporate
}
