import type { ReactNode } from 'react'
import layout from '../layout.module.css'
import styles from './AppCustomerSummary.module.css'

interface AppCustomerSummaryProps {
  /** Stands at the left, one below the other: what kind of customer it is. */
  readonly badge: ReactNode
  readonly badgeColor?: string
  readonly name: string
  /** Keeps the name on one line, which fades out where it is too long. */
  readonly shortName?: boolean
  /** Stands behind the name, or below a long one. */
  readonly mark?: ReactNode
  /** Keeps the upper right corner, however long the name is. */
  readonly corner?: ReactNode
  /** What is told under the name, line by line. */
  readonly children: ReactNode
}

/** What the cards of contacts, leads and pre-bookings show: how far, who, what for. */
export function AppCustomerSummary(props: AppCustomerSummaryProps) {
  const { badge, badgeColor, name, shortName, mark, corner, children } = props
  return (
    <span className={styles.summary}>
      <span className={styles.badge} style={{ color: badgeColor }}>
        {badge}
      </span>
      <span className={styles.facts}>
        <span className={styles.head}>
          <span className={styles.title}>
            <strong className={`${styles.name} ${shortName ? layout.fadingLine : ''}`}>{name || '-'}</strong>
            {mark}
          </span>
          {corner}
        </span>
        {children}
      </span>
    </span>
  )
}

/** Facts by their labels. */
export function AppCustomerFacts({ rows }: { rows: readonly (readonly [label: string, value: ReactNode])[] }) {
  return (
    <span className={styles.rows}>
      {rows.map(([label, value]) => (
        <span key={label} className={styles.info}>
          <span className={styles.label}>{label}</span>
          <strong className={styles.value}>{value || '-'}</strong>
        </span>
      ))}
    </span>
  )
}

/** Marks who wants to drive the car before they buy it. */
export function AppTestDriveMark() {
  return <span className={styles.testDrive}>TEST DRIVE</span>
}
