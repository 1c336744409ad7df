import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/toast'
import { readActivity } from './readActivity'

/** Opens the page of an activity, unless it or its contact is gone. */
export async function showActivity(activityId: string): Promise<void> {
  if (await readActivity(activityId)) QELNavigator.push('ActivityDetail', { activityId })
  else toast('Activity not found')
}
