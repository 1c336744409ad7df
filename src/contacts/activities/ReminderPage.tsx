import { QELScreen } from '../../qel/ui/QELScreen'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { ReminderScreen } from './ReminderScreen'

/** The reminders over another screen, for who is not to lose their place there. */
export function ReminderPage() {
  return (
    <QELScreen screenCode="Reminder" overlayStyle={overlay}>
      <BackToolbar light title="Reminders" />
      <main className={layout.listPage}>
        <ReminderScreen />
      </main>
    </QELScreen>
  )
}
