import { Bell } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AnnouncementDBEnt, MemoDBEnt } from '../../db/notifications'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { match } from '../../qel/core/QELStringUtil'
import { QELButton } from '../../qel/ui/QELButton'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { useSynced } from '../../sync/useSynced'
import styles from './AppNotificationBell.module.css'

interface AppNotificationBellProps {
  /** With `sync` it asks the server before it counts. */
  readonly loadCount: (options: { sync: boolean }) => Promise<number>
  readonly onPress: () => unknown
}

const NOTIFICATIONS = [MemoDBEnt, AnnouncementDBEnt]

/**
 * The bell with the number of unread notifications. It asks for them when it is shown and after every "NotiRead" on the
 * bus, and counts again when others have asked.
 */
export function AppNotificationBell({ loadCount, onPress }: AppNotificationBellProps) {
  const [count, setCount] = useState(0)
  const asked = useRef(0)
  const answered = useRef(0)

  const recount = useEffectEvent(async (sync: boolean) => {
    const request = ++asked.current
    try {
      const newCount = await loadCount({ sync })
      if (request < answered.current) return // a later count was faster
      answered.current = request
      setCount(newCount)
    } catch (error) {
      logQEL('AppNotificationBell', `Failed to count the unread notifications with error : ${errorText(error)}`)
    }
  })

  useEffect(() => {
    recount(true)
  }, [])
  useBusEvent(({ code }) => {
    if (match(code, 'NotiRead')) recount(true)
  })
  useSynced(NOTIFICATIONS, () => recount(false))

  return (
    <QELButton
      className={styles.bell}
      aria-label={count > 0 ? `Notifications, ${count} unread` : 'Notifications'}
      onPress={onPress}
    >
      <Bell size={24} />
      {count > 0 && <span className={styles.badge}>{count}</span>}
    </QELButton>
  )
}
