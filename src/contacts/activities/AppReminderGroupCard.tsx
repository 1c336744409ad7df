import { isToday } from 'date-fns'
import { ArrowRight, CalendarClock } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import layout from '../../widgets/layout.module.css'
import styles from './AppReminderGroupCard.module.css'
import type { ReminderBean } from './ReminderBean'
import type { ReminderListBean } from './ReminderListBean'

interface AppReminderGroupCardProps {
  readonly day: ReminderListBean
  readonly onPress: (reminder: ReminderBean) => unknown
}

/** That of a day with some activities. */
export const DAY_HEIGHT = 600

/** A day with its reminders along a line. Today stands out. */
export function AppReminderGroupCard({ day, onPress }: AppReminderGroupCardProps) {
  const isNow = day.reminders.some(({ dateTime }) => isToday(dateTime))
  return (
    <section aria-label={day.title}>
      <h2
        className={`${styles.day} ${isNow ? styles.today : ''}`}
        aria-label={isNow ? `${day.title}, today` : undefined}
      >
        {day.title}
        {isNow && <span className={styles.mark}>TODAY</span>}
      </h2>
      <ul className={`${layout.card} ${styles.card}`}>
        {day.reminders.map((reminder) => (
          <li key={`${reminder.type} ${reminder.id}`}>
            <QELButton className={styles.row} scaleFactor={0.1} onPress={() => onPress(reminder)}>
              <span className={styles.time}>
                {reminder.timeText}
                <CalendarClock size={24} />
              </span>
              <span className={styles.text}>
                <strong className={styles.title}>{reminder.title}</strong>
                {reminder.subtitle && <strong>{reminder.subtitle}</strong>}
                <small className={styles.date}>{reminder.dateText}</small>
              </span>
              <ArrowRight className={styles.arrow} size={20} />
            </QELButton>
          </li>
        ))}
      </ul>
    </section>
  )
}
