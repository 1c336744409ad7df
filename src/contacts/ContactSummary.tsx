import type { ReactNode } from 'react'
import type { LeadStatusType } from '../model/LeadStatusType'
import { EvIcon } from '../widgets/icons/EvIcon'
import { LeadStatusIcon } from '../widgets/icons/LeadStatusIcon'
import layout from '../widgets/layout.module.css'
import styles from './ContactSummary.module.css'

interface ContactSummaryProps {
  readonly contact: { readonly status: LeadStatusType; readonly evStatus: boolean }
  readonly name: string
  /** Stands at the right end of the name. */
  readonly mark?: ReactNode
  /** What is told under the name, line by line. */
  readonly children: ReactNode
}

/** What the cards of contacts and leads show: how hot, who, what for. */
export function ContactSummary({ contact: { status, evStatus }, name, mark, children }: ContactSummaryProps) {
  return (
    <span className={styles.summary}>
      <span className={styles.status} style={{ color: status.color }}>
        <LeadStatusIcon status={status} />
        <strong className={styles.display}>{status.display}</strong>
        <strong>{status.action}</strong>
        {evStatus && <EvIcon />}
      </span>
      <span className={styles.facts}>
        <span className={styles.head}>
          <strong className={`${layout.fadingLine} ${styles.name}`}>{name || '-'}</strong>
          {mark}
        </span>
        {children}
      </span>
    </span>
  )
}

/** Facts by their labels. */
export function ContactSummaryRows({ rows }: { rows: readonly (readonly [label: string, value: string | null])[] }) {
  return rows.map(([label, value]) => (
    <span key={label} className={styles.info}>
      <span className={styles.label}>{label}</span>
      <strong className={styles.value}>{value || '-'}</strong>
    </span>
  ))
}
