import { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'

const CATEGORIES = [
  'Notification',
  'Contact',
  'Booking',
  'Activity',
  'Event',
  'Sales Kit',
  'Compare Sheet',
  'Loan Calculator',
  'Sync Setting',
  'Others',
]

/** With what part of the app a user needs help. */
export function getSupportCategories(): AppDropdownSelectionBean[] {
  return CATEGORIES.map((text) => new AppDropdownSelectionBean({ label: text, value: text }))
}
