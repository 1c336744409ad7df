import type { CSSProperties } from 'react'
import type { DashboardFigure } from '../../api/statistics'
import { QELButton } from '../../qel/ui/QELButton'
import { NotKnownYet } from '../../widgets/notices/NotKnownYet'
import { getPercentage, toFull } from './achievement'
import styles from './RegistrationGauge.module.css'

interface RegistrationGaugeProps {
  /** Null while nobody knows it: the zeros are grey then. */
  readonly figure: DashboardFigure | null
  /** The figure is that of another choice, until the right one comes: it is grey, too. */
  readonly isOutdated?: boolean
  readonly onPress: () => unknown
}

const ARC = 'M 10 100 A 90 90 0 0 1 190 100'

/** The month's registrations against their target. */
export function RegistrationGauge({ figure, isOutdated = false, onPress }: RegistrationGaugeProps) {
  const actual = figure?.actual ?? 0
  const target = figure?.target ?? 0
  const reached = toFull(getPercentage(actual, target))
  const isKnown = figure !== null && !isOutdated
  return (
    <QELButton className={styles.gauge} onPress={onPress}>
      <svg
        className={styles.picture}
        viewBox="0 0 200 110"
        aria-hidden
        style={{ '--reached': reached } as CSSProperties}
      >
        <path className={styles.line} d={ARC} />
        <path className={styles.reached} d={ARC} pathLength={100} />
        <circle className={styles.pointer} cx={10} cy={100} r={3.5} />
      </svg>
      <span className={styles.texts}>
        <span className={styles.caption}>Current </span>
        <strong className={`${styles.actual} ${isKnown ? '' : styles.unknown}`}>{actual} </strong>
        {!isKnown && <NotKnownYet />}
        <span>Registration Target : {target}</span>
      </span>
    </QELButton>
  )
}
