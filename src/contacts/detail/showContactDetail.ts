import { SyncServiceDB } from '../../db/SyncServiceDB'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/ViewBloc'

/** Opens the page of a contact, unless it is gone. */
export async function showContactDetail(leadId: string): Promise<void> {
  const { getLeadCustomerById, getCorporateCustomerById } = SyncServiceDB
  const row = (await getLeadCustomerById(leadId)) ?? (await getCorporateCustomerById(leadId))
  if (row?.status === '1') QELNavigator.push('ContactDetail', { leadId })
  else toast('Contact not found')
}
