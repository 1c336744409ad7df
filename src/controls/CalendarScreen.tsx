import { useEffect, useState } from 'react'
import { allowCalendar, BROWSER_CALENDARS, type BrowserCalendarEvent, readCalendar } from '../device/CalendarBrowser'
import { dateToString } from '../qel/core/QELDTUtil'
import { AppSwitch } from '../widgets/fields/AppSwitch'
import layout from '../widgets/layout.module.css'
import { AppEmptyPlaceholder } from '../widgets/lists/AppEmptyPlaceholder'
import styles from './CalendarScreen.module.css'

const ACCESS = 'TULM+ may use this calendar'

/** The calendar that the app has in a browser, as the phone's own one would show it. */
export function CalendarScreen() {
  const [{ access, events }, setCalendar] = useState(readCalendar)
  useEffect(() => {
    // The app runs in another tab.
    const show = () => setCalendar(readCalendar())
    window.addEventListener('storage', show)
    return () => window.removeEventListener('storage', show)
  }, [])

  const allow = (isAllowed: boolean) => {
    allowCalendar(isAllowed)
    setCalendar(readCalendar())
  }

  return (
    <main className={`${layout.page} ${styles.screen}`}>
      <h1 className={styles.title}>Calendar</h1>
      <div className={`${layout.card} ${styles.access}`}>
        {ACCESS}
        <AppSwitch label={ACCESS} value={access === true} onChange={allow} />
      </div>
      {events.length === 0 && <AppEmptyPlaceholder text="No events yet" />}
      {[...events]
        .sort((one, other) => Number(one.start) - Number(other.start))
        .map((event) => (
          <Event key={event.id} event={event} />
        ))}
    </main>
  )
}

function Event({ event }: { event: BrowserCalendarEvent }) {
  const { title, description, start, end, calendarId } = event
  return (
    <article className={`${layout.card} ${styles.event}`} aria-label={title}>
      <h2>{title}</h2>
      <p>{`${write(start)} – ${write(end)}`}</p>
      <p>{description}</p>
      <p className={styles.calendar}>{BROWSER_CALENDARS.find(({ id }) => id === calendarId)?.name}</p>
    </article>
  )
}

const write = (time: Date) => dateToString(time, 'EEE, dd MMM yyyy HH:mm')
