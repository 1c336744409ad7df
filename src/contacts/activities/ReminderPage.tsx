import { AppScreen } from '../../widgets/bars/AppScreen'
import layout from '../../widgets/layout.module.css'
import { ReminderScreen } from './ReminderScreen'

/** The reminders over another screen, for who is not to lose their place there. */
export function ReminderPage() {
  return (
    <AppScreen screenCode="Reminder" light title="Reminders">
      <main className={layout.listPage}>
        <ReminderScreen />
      </main>
    </AppScreen>
  )
}
