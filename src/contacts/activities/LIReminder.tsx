import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppReminderGroupCard } from './AppReminderGroupCard'
import type { ReminderBean } from './ReminderBean'
import type { ReminderListBean } from './ReminderListBean'
import { showActivity } from './showActivity'
import { showEvent } from './showEvent'

/** A day of the reminders or of the activity history. */
export function LIReminder({ bean }: QELListItemProps<ReminderListBean>) {
  return <AppReminderGroupCard day={bean} onPress={openReminder} />
}

function openReminder({ type, id }: ReminderBean): Promise<void> {
  return type === 'event' ? showEvent(id) : showActivity(id)
}
