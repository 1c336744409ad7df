import { Bell } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AnnouncementDBEnt, MemoDBEnt } from '../../db/notifications'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { QELButton } from '../../qel/ui/QELButton'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { useComingBack } from '../../qel/ui/useComingBack'
import { whileOpening } from '../../sync/synchronise'
import { useSynced } from '../../sync/useSynced'
import styles from './AppNotificationBell.module.css'

interface AppNotificationBellProps {
  /** Counts what the device has. */
  readonly loadCount: () => Promise<number>
  /** Asks the server for new ones. */
  readonly synchronise: () => unknown
  readonly onPress: () => unknown
}

const NOTIFICATIONS = [MemoDBEnt, AnnouncementDBEnt]

/**
 * The bell with the number of unread notifications. It counts when it is shown, after every "NotiRead" on
 * the bus and when the user comes back, and again when the server, which it asks at the same time, has sent new ones.
 */
export function AppNotificationBell({ loadCount, synchronise, onPress }: AppNotificationBellProps) {
  const [count, setCount] = useState(0)
  const asked = useRef(0)
  const answered = useRef(0)

  const recount = useEffectEvent(async () => {
    const request = ++asked.current
    try {
      const newCount = await loadCount()
      if (request < answered.current) return // a later count was faster
      answered.current = request
      setCount(newCount)
    } catch (error) {
      logQEL('AppNotificationBell', `Failed to count the unread notifications with error : ${errorText(error)}`)
    }
  })

  const open = useEffectEvent(() => {
    recount()
    whileOpening(synchronise)
  })
  useEffect(() => open(), [])
  const askAgain = () => {
    recount()
    synchronise()
  }
  useBusEvent(({ code }) => {
    if (code === 'NotiRead') askAgain()
  })
  useComingBack(askAgain)
  useSynced(NOTIFICATIONS, recount)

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
