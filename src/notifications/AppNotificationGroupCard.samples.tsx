import { toast } from '../widgets/dialogs/toast'
import { AppNotificationGroupCard } from './AppNotificationGroupCard'
import { getGroupedNotificationList, type NotificationItemBean } from './NotificationListBean'

const memo: NotificationItemBean = {
  type: 'memo',
  id: '1',
  title: 'Delivery schedule for this month',
  content: '',
  dateTime: new Date(2027, 2, 5, 17, 40),
  dateTimeText: '17:40 05 Mar 2027',
  attachments: [],
  isRead: false,
}

export function UnreadAndRead() {
  const [group] = getGroupedNotificationList([memo, { ...memo, id: '2', title: 'Keys of the cars', isRead: true }])
  return group && <AppNotificationGroupCard group={group} onItemTap={({ title }) => toast(title)} />
}
