import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/toast'
import { hasContact } from './hasContact'

/** Opens the page of a contact, unless it is gone. Managers have one of their own for what their advisers have won. */
export async function showContactDetail(
  leadId: string,
  page: 'ContactDetail' | 'AssignedProspect' = 'ContactDetail',
): Promise<void> {
  if (await hasContact(leadId)) QELNavigator.push(page, { leadId })
  else toast('Contact not found')
}
