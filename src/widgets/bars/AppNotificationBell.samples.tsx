import { toast } from '../dialogs/toast'
import { AppNotificationBell } from './AppNotificationBell'

const open = () => toast('Notifications')

export function NothingUnread() {
  return <AppNotificationBell loadCount={async () => 0} synchronise={() => {}} onPress={open} />
}

export function Unread() {
  return <AppNotificationBell loadCount={async () => 3} synchronise={() => {}} onPress={open} />
}

export function ManyUnread() {
  return <AppNotificationBell loadCount={async () => 120} synchronise={() => {}} onPress={open} />
}
