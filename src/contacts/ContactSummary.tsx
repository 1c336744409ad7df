import type { ComponentProps } from 'react'
import type { LeadStatusType } from '../model/LeadStatusType'
import { AppCustomerSummary } from '../widgets/cards/AppCustomerSummary'
import { EvIcon } from '../widgets/icons/EvIcon'
import { LeadStatusIcon } from '../widgets/icons/LeadStatusIcon'
import styles from './ContactSummary.module.css'

interface ContactSummaryProps extends Omit<ComponentProps<typeof AppCustomerSummary>, 'badge' | 'badgeColor'> {
  readonly contact: { readonly status: LeadStatusType; readonly evStatus: boolean }
}

/** What the cards of contacts and leads show: how hot, who, what for. */
export function ContactSummary({ contact: { status, evStatus }, ...summary }: ContactSummaryProps) {
  const badge = (
    <>
      <LeadStatusIcon status={status} />
      <strong className={styles.display}>{status.display}</strong>
      <strong className={styles.action} aria-hidden={status.action === status.display}>
        {status.action}
      </strong>
      {evStatus && <EvIcon />}
    </>
  )
  return <AppCustomerSummary badge={badge} badgeColor={status.color} {...summary} />
}
