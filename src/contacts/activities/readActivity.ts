import { SyncServiceDB } from '../../db/SyncServiceDB'
import { findUserContacts } from '../userContacts'
import { type NewActivityBean, toNewActivityBean } from './NewActivityBean'

/** A stored activity; null when it or its contact is gone. */
export async function readActivity(activityId: string): Promise<NewActivityBean | null> {
  const row = await SyncServiceDB.getLeadActivityById(activityId)
  const contact = row && (await findUserContacts([row.leadId])).get(row.leadId)
  return contact ? toNewActivityBean(row, contact) : null
}
