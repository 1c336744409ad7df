import { RotateCw } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './FiguresNotice.module.css'

/** One line that says why figures are missing or old, and brings them when tapped. */
export function FiguresNotice({ onPress }: { onPress: () => unknown }) {
  return (
    <QELButton className={styles.notice} onPress={onPress}>
      <RotateCw size={16} />
      <span>
        The figures could not be loaded. <strong className={styles.action}>Try again</strong>
      </span>
    </QELButton>
  )
}
