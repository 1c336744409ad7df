import type { QELListItemProps } from '../qel/ui/QELListItemRepository'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { AppNotificationGroupCard } from './AppNotificationGroupCard'
import { setNotificationRead } from './NotificationBloc'
import type { NotificationItemBean, NotificationListBean } from './NotificationListBean'

export function LINotification({ bean }: QELListItemProps<NotificationListBean>) {
  return <AppNotificationGroupCard group={bean} onItemTap={openNotification} />
}

function openNotification({ type, id, isRead }: NotificationItemBean): void {
  QELNavigator.push('NotificationDetail', { type, id })
  if (!isRead) setNotificationRead(type, id)
}
