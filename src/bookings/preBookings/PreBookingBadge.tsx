import { Globe } from 'lucide-react'
import { AppIconCircle } from '../../widgets/icons/AppIconCircle'
import { EvIcon } from '../../widgets/icons/EvIcon'
import styles from './PreBookingBadge.module.css'

/** Says that a customer has booked online, and whether an electric car. */
export function PreBookingBadge({ isEv }: { isEv: boolean }) {
  return (
    <span className={styles.badge}>
      <AppIconCircle icon={Globe} />
      <strong>PREBOOK</strong>
      {isEv && (
        <strong className={styles.electric}>
          <EvIcon /> EV
        </strong>
      )}
    </span>
  )
}
