import { RotateCw } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppTryAgain.module.css'

interface AppTryAgainProps {
  readonly text: string
  readonly onPress: () => unknown
}

/** One line that says what is missing or old, and brings it when tapped. */
export function AppTryAgain({ text, onPress }: AppTryAgainProps) {
  return (
    <QELButton className={styles.notice} onPress={onPress}>
      <RotateCw size={16} />
      <span>
        {text} <strong className={styles.action}>Try again</strong>
      </span>
    </QELButton>
  )
}
