import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { color } from '../model/color'
import { entry } from '../model/entry'
import { LeadContactActionType } from '../model/LeadContactActionType'
import { LeadStatusType } from '../model/LeadStatusType'

const { HOT, WARM, COLD, NOT_INTERESTED, TESTDRIVE_COMPLETED, TESTDRIVE_NOT_INTERESTED } = LeadStatusType

/** The payload of an entry is the colour of its text. */
type Menu = AppDropdownSelectionBean<string>[]

export function getContactActionSelections(): Menu {
  return [
    entry('message', 'Send Message'),
    entry('email', 'Send Email'),
    entry('quotation', 'Generate Quotation'),
    entry('reminder', 'Add Follow-Up Reminder'),
  ]
}

/** What can be changed in a contact. An entry's second value is the status that it sets. */
export function getContactActionForStatusSelections(): Menu {
  const mark = (status: LeadStatusType, label = `Mark as '${status.display}'`) =>
    entry<string>(status.value, label, { subValue: status.value })
  return [
    mark(NOT_INTERESTED, 'Unable to Contact'),
    mark(NOT_INTERESTED, 'Not Interested'),
    mark(HOT),
    mark(WARM),
    mark(COLD),
    entry('edit', 'Edit Contact Detail'),
    entry('delete', 'Delete this contact', { payload: color('textRed') }),
  ]
}

/** How a call to a new lead ended, under headings. The second value of an outcome is the status that it sets. */
export function getContactLeadActionForStatusSelections(): AppDropdownSelectionBean<AppDropdownSelectionBean[]>[] {
  const outcomes = Object.values(LeadContactActionType)
  const headings = new Set(outcomes.map(({ heading }) => heading))
  return [...headings].map((heading) => {
    const own = outcomes.filter((outcome) => outcome.heading === heading)
    const payload = own.map(({ value, display, status }) => entry(value, display, { subValue: status.value }))
    return entry('', heading, { payload })
  })
}

/** How a test drive ended. The second value is the status that it sets. */
export function getTestDriveStatusSelections(): Menu {
  return [
    entry('Not Interested', 'Not Interested', { subValue: TESTDRIVE_NOT_INTERESTED.value }),
    entry('Completed', 'Completed', { subValue: TESTDRIVE_COMPLETED.value }),
  ]
}

export function getPhoneNumberToCallSelections(number: string): Menu {
  return [entry(number)]
}
