import { Plus, X } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppCircleAddButton.module.css'

interface AppCircleAddButtonProps {
  /** Closes what the button opened. */
  readonly cancel?: boolean
  readonly className?: string
  readonly onPress: () => unknown
}

/** The big round button that stands over the home screens' bottom bar. */
export function AppCircleAddButton({ cancel, className = '', onPress }: AppCircleAddButtonProps) {
  const Icon = cancel ? X : Plus
  return (
    <QELButton
      className={`${styles.button} ${className}`}
      scaleFactor={1}
      aria-label={cancel ? 'Close' : 'Add'}
      onPress={onPress}
    >
      <Icon size={30} />
    </QELButton>
  )
}
