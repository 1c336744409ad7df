import { callToNumber, sendEmail, sendMessage } from '../device/Links'
import {
  getContactActionForStatusSelections,
  getContactActionSelections,
  getContactLeadActionForStatusSelections,
  getPhoneNumberToCallSelections,
  getTestDriveStatusSelections,
} from '../masterdata/contactMenus'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { LeadStatusType, leadStatusFromString } from '../model/LeadStatusType'
import type { DataResult } from '../qel/core/DataResult'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { changeOnServer } from '../sync/changeOnServer'
import { askAppConfirmCancelDialog } from '../widgets/dialogs/AppConfirmCancelDialog'
import { showBlueAlertDialog } from '../widgets/dialogs/BlueAlertDialog'
import { carryOut, toastRefusal } from '../widgets/dialogs/ViewBloc'
import { afterCall } from './afterCall'
import { changeLeadStatus, changeLeadTestDriveStatus, deleteContact } from './contactChanges'
import { getLeadCustomerById } from './list/readContacts'
import { type Standing, takesOutcomesOnly } from './newLeads'
import { reach } from './reach'
import { showAddBooking } from './showAddBooking'
import { showSelectActionDialog } from './showSelectActionDialog'
import { showSelectLeadActionDialog } from './showSelectLeadActionDialog'
import { UserContactBean } from './UserContactBean'

/** A contact as both its card and its page know it. */
interface Contact extends Standing {
  readonly id: string
  readonly name: string
  readonly fullMobileNo: string | null
  readonly email: string | null
  readonly testDrivePref: boolean
  readonly evStatus: boolean
}

/**
 * What the buttons under a contact do: `<AppContactActionBar {...contactActions(contact)} />`. A button is faded where it
 * would lead nowhere. The page of a contact is left once a test drive has been noted: `onTestDriveNoted`.
 */
export function contactActions(contact: Contact, onTestDriveNoted?: () => void) {
  const { id, fullMobileNo, evStatus, testDrivePref } = contact
  return {
    onAddAppointment: () => addReminder(contact),
    onAddBooking: evStatus ? undefined : () => addBooking(id),
    onCall: fullMobileNo ? () => call(id, fullMobileNo) : undefined,
    onTestDriveStatus: testDrivePref ? () => noteTestDrive(id, onTestDriveNoted) : undefined,
    onMore: () => showContactMenu(contact),
  }
}

function addReminder(contact: Contact): void {
  QELNavigator.push('AddActivity', { contact: new UserContactBean(contact) })
}

export async function addBooking(leadId: string): Promise<void> {
  const form = await showAddBooking()
  if (form) QELNavigator.push(form, { leadId })
}

async function call(leadId: string, number: string): Promise<void> {
  const picked = await showSelectActionDialog(getPhoneNumberToCallSelections(number), 'Call')
  if (picked && (await reach(callToNumber(number)))) afterCall(() => askOutcome(leadId))
}

async function noteTestDrive(leadId: string, onNoted?: () => void): Promise<void> {
  const outcome = await showSelectActionDialog(getTestDriveStatusSelections(), 'Select Test Drive Status')
  if (!outcome?.value) return
  const { value } = outcome
  await change(() => changeLeadTestDriveStatus(leadId, value), 'Test Drive status updated!', onNoted)
}

async function showContactMenu(contact: Contact): Promise<void> {
  const { fullMobileNo, email } = contact
  const reachedBy: Record<string, string | null> = { message: fullMobileNo, email: email || null }
  const entries = getContactActionSelections().filter(({ value }) => reachedBy[value ?? ''] !== null)
  const picked = await showSelectActionDialog(entries)
  if (picked?.value === 'message' && fullMobileNo) await reach(sendMessage(fullMobileNo))
  if (picked?.value === 'email' && email) await reach(sendEmail(email))
  if (picked?.value === 'quotation') QELNavigator.push('NewQuotation', { contact: new UserContactBean(contact) })
  if (picked?.value === 'reminder') addReminder(contact)
}

/** What can be changed in a contact; `onDeleted` leaves its page. */
export async function showStatusMenu(contact: Contact, onDeleted: () => void): Promise<void> {
  const { id, isCorporate } = contact
  if (takesOutcomesOnly(contact)) return noteOutcome(id)
  const picked = await showSelectActionDialog(getContactActionForStatusSelections())
  if (picked?.value === 'edit') {
    QELNavigator.push(isCorporate ? 'CorporateProspect' : 'IndividualProspect', { leadId: id })
  } else if (picked?.value === 'delete') await askToDelete(id, onDeleted)
  else await changeStatus(id, picked)
}

async function askToDelete(leadId: string, onDeleted: () => void): Promise<void> {
  const isSure = await askAppConfirmCancelDialog({
    title: 'Delete Contact',
    message: 'Are you sure you want to delete the contact?',
    rightButton: 'Confirm',
    leftButton: 'Cancel',
  })
  if (isSure) await change(() => deleteContact(leadId), 'Contact deleted!', onDeleted)
}

/** After a call: only of a new lead it is asked how the call went. */
async function askOutcome(leadId: string): Promise<void> {
  const contact = await getLeadCustomerById(leadId)
  if (contact && takesOutcomesOnly(contact)) await noteOutcome(leadId)
}

async function noteOutcome(leadId: string): Promise<void> {
  await showSelectLeadActionDialog(getContactLeadActionForStatusSelections(), (picked) => changeStatus(leadId, picked))
}

/** Sets the status that an entry stands for; somebody who is not interested gets what the entry reads as the reason. */
async function changeStatus(leadId: string, picked: AppDropdownSelectionBean | null): Promise<boolean> {
  if (!picked?.subValue) return false
  const status = leadStatusFromString(picked.subValue)
  const reason = status === LeadStatusType.NOT_INTERESTED ? picked.title : null
  return change(() => changeLeadStatus(leadId, status, reason), 'Status updated!')
}

/** `then` runs when the user has read that it is done. Answers whether it is. */
async function change(task: () => Promise<DataResult>, done: string, then?: () => void): Promise<boolean> {
  const isDone = await carryOut(() => changeOnServer('CONTACTS', task()), toastRefusal)
  if (isDone) showBlueAlertDialog(done, then)
  return isDone
}
