import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'

/** What an adviser does for a contact. */
export function getLeadActivitySelections(): AppDropdownSelectionBean[] {
  return [
    entry('Courtesy Call'),
    entry('Test Drive'),
    entry('Quotation'),
    entry('Appointment'),
    entry('Product Explanation'),
    entry('Financial Explanation'),
    entry('Walk In'),
    entry('Others'),
  ]
}

/** Whether an activity is still to come. */
export function getLeadActivityTypeSelections(): AppDropdownSelectionBean[] {
  return [entry('Plan'), entry('Actual')]
}

/** How long before an activity the phone reminds of it. */
export function getLeadActivityReminderSelections(): AppDropdownSelectionBean[] {
  return [
    entry(null, 'None'),
    entry('15m', '15 minutes'),
    entry('30m', '30 minutes'),
    entry('45m', '45 minutes'),
    entry('1h', '1 hour'),
    entry('1d', '1 day'),
  ]
}
