import type { ReactNode } from 'react'
import { LeadStatusIcon } from '../../widgets/icons/LeadStatusIcon'
import layout from '../../widgets/layout.module.css'
import type { ContactDetailBean } from './ContactDetailBean'
import styles from './ContactHeader.module.css'

interface ContactHeaderProps {
  readonly contact: ContactDetailBean
  /** What can be done with the contact. */
  readonly children?: ReactNode
}

/** Heads the page of a contact or a lead: who it is, how far they have come and what is to be done next. */
export function ContactHeader({ contact: { status, fullName }, children }: ContactHeaderProps) {
  return (
    <header className={`${layout.card} ${layout.dividedColumn} ${styles.header}`}>
      <div className={styles.person}>
        <strong className={styles.status} style={{ color: status.color }}>
          <LeadStatusIcon status={status} />
          {status.display}
        </strong>
        <div className={styles.who}>
          <h2 className={styles.name}>{fullName || '-'}</h2>
          <span className={styles.next} style={{ color: status.color }}>
            {status.fullAction}
          </span>
        </div>
      </div>
      {children}
    </header>
  )
}
