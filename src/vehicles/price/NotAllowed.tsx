import layout from '../../widgets/layout.module.css'
import { NOT_ALLOWED } from './mayBook'
import styles from './NotAllowed.module.css'

/** Says so as soon as a car is chosen that the user may not book, before its price is filled in. */
export function NotAllowed() {
  return (
    <p role="alert" className={`${layout.card} ${styles.refused}`}>
      {NOT_ALLOWED}
    </p>
  )
}
