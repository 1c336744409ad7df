import { SyncServiceDB } from '../../db/SyncServiceDB'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/toast'

/** Opens the page of a campaign event, unless it is gone. */
export async function showEvent(campaignId: string): Promise<void> {
  if (await SyncServiceDB.getEventById(campaignId)) QELNavigator.push('EventDetail', { campaignId })
  else toast('Event not found')
}
