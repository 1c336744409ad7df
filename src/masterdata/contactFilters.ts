import { AgeRange } from '../model/AgeRange'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { LeadStatusType } from '../model/LeadStatusType'

const { HOT, WARM, COLD, SALES_WON, NOT_INTERESTED } = LeadStatusType

/** The code "all" stands for no filter. */
const all = (label = 'All') => entry('all', label)
const entryOf = ({ value, display }: { readonly value: string; readonly display: string }) => entry(value, display)

export function getLeadEngagementStatusFilters(): AppDropdownSelectionBean[] {
  return [all(), entry('true', 'Contacted'), entry('false', 'Not Contacted')]
}

export function getUnassignedStatusFilters(): AppDropdownSelectionBean[] {
  return [all(), ...[HOT, WARM, COLD].map(entryOf)]
}

export function getAssignedStatusFilters(): AppDropdownSelectionBean[] {
  return [all(), ...[SALES_WON, HOT, WARM, COLD, NOT_INTERESTED].map(entryOf)]
}

export function getSALeadsFilterStatus(): AppDropdownSelectionBean[] {
  return [all(), ...[HOT, WARM, COLD, NOT_INTERESTED].map(entryOf)]
}

export function getFilterStatus(): AppDropdownSelectionBean[] {
  return [all(), entry('lead', 'Leads'), entry('prospect', 'Prospects')]
}

export function getProspectType(): AppDropdownSelectionBean[] {
  return [all('All Prospects'), entry('Individual Prospect', 'Individual Prospects'), entry('Corporate Prospects')]
}

export function getAgesRange(): AppDropdownSelectionBean[] {
  return [all('All Age'), ...Object.values(AgeRange).map(entryOf)]
}
