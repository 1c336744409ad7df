import { SyncServiceDB } from '../../db/SyncServiceDB'

/** Whether the device has a contact, person or company, that was not deleted. */
export async function hasContact(leadId: string): Promise<boolean> {
  const { getLeadCustomerById, getCorporateCustomerById } = SyncServiceDB
  const row = (await getLeadCustomerById(leadId)) ?? (await getCorporateCustomerById(leadId))
  return row?.status === '1'
}
