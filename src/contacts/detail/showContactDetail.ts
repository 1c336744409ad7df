import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/ViewBloc'
import { hasContact } from './hasContact'

/** Opens the page of a contact, unless it is gone. */
export async function showContactDetail(leadId: string): Promise<void> {
  if (await hasContact(leadId)) QELNavigator.push('ContactDetail', { leadId })
  else toast('Contact not found')
}
