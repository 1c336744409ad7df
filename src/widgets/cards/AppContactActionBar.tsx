import { CalendarPlus, Car, Ellipsis, type LucideIcon, Notebook, Phone } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import { isSA } from '../../user/UserBloc'
import styles from './AppContactActionBar.module.css'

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
    <div className={styles.bar}>
      <Action icon={CalendarPlus} name="Add appointment" onPress={props.onAddAppointment} />
      <Action icon={Notebook} name="Add booking" onPress={props.onAddBooking} />
      <Action icon={Phone} name="Call" onPress={props.onCall} />
      {props.onTestDriveStatus && isSA() && (
        <Action icon={Car} name="Test drive status" onPress={props.onTestDriveStatus} />
      )}
      <QELButton className={styles.more} aria-label="More" onPress={props.onMore}>
        <Ellipsis size={22} />
      </QELButton>
    </div>
  )
}

function Action({ icon: Icon, name, onPress }: { icon: LucideIcon; name: string; onPress?: () => unknown }) {
  return (
    <QELButton className={styles.action} aria-label={name} disabled={!onPress} onPress={onPress}>
      <Icon size={20} />
    </QELButton>
  )
}
