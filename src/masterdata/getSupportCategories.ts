import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'

/** With what part of the app a user needs help. */
export function getSupportCategories(): AppDropdownSelectionBean[] {
  return [
    entry('Notification'),
    entry('Contact'),
    entry('Booking'),
    entry('Activity'),
    entry('Event'),
    entry('Sales Kit'),
    entry('Compare Sheet'),
    entry('Loan Calculator'),
    entry('Sync Setting'),
    entry('Others'),
  ]
}
