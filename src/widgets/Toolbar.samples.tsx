import { AppNotificationBell } from './AppNotificationBell'
import { Toolbar } from './Toolbar'
import { toast } from './ViewBloc'

export const fullWidth = true

export function WithBell() {
  return <Toolbar bell={<AppNotificationBell loadCount={async () => 3} onPress={() => toast('Notifications')} />} />
}

export function WithLogOut() {
  return <Toolbar onLogOut={() => toast('Logged out')} />
}

export function TitleOnly() {
  return <Toolbar />
}
