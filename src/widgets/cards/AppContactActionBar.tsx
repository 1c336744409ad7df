import { CalendarPlus, Car, Ellipsis, Notebook, Phone } from 'lucide-react'
import { isSA } from '../../user/UserBloc'
import { AppAction, AppActionBar } from './AppActionBar'

interface AppContactActionBarProps {
  readonly onAddAppointment: () => unknown
  // Without them the buttons are faded.
  readonly onAddBooking?: () => unknown
  readonly onCall?: () => unknown
  /** For sales advisers only; others do not see the button. */
  readonly onTestDriveStatus?: () => unknown
  readonly onMore: () => unknown
}

/** The row of actions under a contact. */
export function AppContactActionBar(props: AppContactActionBarProps) {
  return (
    <AppActionBar>
      <AppAction icon={CalendarPlus} name="Add appointment" onPress={props.onAddAppointment} />
      <AppAction icon={Notebook} name="Add booking" onPress={props.onAddBooking} />
      <AppAction icon={Phone} name="Call" onPress={props.onCall} />
      {props.onTestDriveStatus && isSA() && (
        <AppAction icon={Car} name="Test drive status" onPress={props.onTestDriveStatus} />
      )}
      <AppAction icon={Ellipsis} name="More" onPress={props.onMore} />
    </AppActionBar>
  )
}
