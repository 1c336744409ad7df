import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { AppReminderGroupCard } from './AppReminderGroupCard'
import type { ReminderBean } from './ReminderBean'
import type { ReminderListBean } from './ReminderListBean'
import { showActivity } from './showActivity'

/** A day of the reminders or of the activity history. */
export function LIReminder({ bean }: QELListItemProps<ReminderListBean>) {
  return <AppReminderGroupCard day={bean} onPress={openReminder} />
}

function openReminder({ type, id }: ReminderBean): unknown {
  return type === 'event' ? QELNavigator.push('EventDetail', { campaignId: id }) : showActivity(id)
}
