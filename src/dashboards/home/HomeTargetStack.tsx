import { QELButton } from '../../qel/ui/QELButton'
import { NotKnownYet } from '../../widgets/notices/NotKnownYet'
import styles from './HomeTargetStack.module.css'

interface HomeTargetStackProps {
  /** Null while nobody knows it: a grey zero stands in its place. */
  readonly value: number | null
  /** The value is that of another choice, until the right one comes: it is grey, too. */
  readonly isOutdated?: boolean
  /** Stands behind the value. */
  readonly unit?: string
  readonly label: string
  readonly targetText?: string
  readonly onPress: () => unknown
}

/** A figure that leads to what it counts. */
export function HomeTargetStack({
  value,
  isOutdated = false,
  unit = '',
  label,
  targetText,
  onPress,
}: HomeTargetStackProps) {
  const text = `${value ?? 0}${unit}`
  const isUnknown = value === null || isOutdated
  return (
    <QELButton className={styles.stack} scaleFactor={0.4} onPress={onPress}>
      <strong className={styles.value} data-unknown={isUnknown} data-long={text.length > 4}>
        {text}{' '}
      </strong>
      {isUnknown && <NotKnownYet />}
      <span className={styles.label}>{label} </span>
      <span className={styles.target}>{targetText}</span>
    </QELButton>
  )
}
