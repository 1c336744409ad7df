import { CalendarClock } from 'lucide-react'
import type { ReminderBean } from '../../../contacts/activities/ReminderBean'
import layout from '../../../widgets/layout.module.css'
import { REMINDERS } from '../tiles'
import { CardStrip, type HomeStripProps } from './CardStrip'
import styles from './SummaryCard.module.css'

/** What the user has to do next. */
export function UpcomingRemindersListContainer({ home, onTabChange }: HomeStripProps) {
  return (
    <CardStrip
      title="Upcoming Reminders"
      emptyText="No Upcoming Reminder"
      items={home.reminders}
      card={(reminder) => <UpcomingReminderCard key={reminder.id} reminder={reminder} />}
      onViewMore={() => onTabChange?.(REMINDERS)}
    />
  )
}

function UpcomingReminderCard({ reminder: { timeText, title, subtitle, dateText } }: { reminder: ReminderBean }) {
  return (
    <li>
      <div className={`${layout.card} ${styles.card}`}>
        <span className={styles.mark}>
          <strong>{timeText}</strong>
          <CalendarClock className={styles.appointment} size={26} />
        </span>
        <span className={styles.texts}>
          <strong className={`${layout.fadingLine} ${styles.title}`}>{title}</strong>
          <span className={layout.fadingLine}>{subtitle}</span>
          <span className={`${layout.fadingLine} ${styles.detail}`}>{dateText}</span>
        </span>
      </div>
    </li>
  )
}
