import type { ReactNode } from 'react'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { AppContactActionPane } from '../../widgets/cards/AppContactActionPane'
import layout from '../../widgets/layout.module.css'
import type { ContactDetailBean } from './ContactDetailBean'
import { ContactHeader } from './ContactHeader'
import styles from './ContactOverview.module.css'

interface ContactOverviewProps {
  readonly contact: ContactDetailBean
  /** What can be done with the contact. */
  readonly children: ReactNode
}

/** Begins the page of a contact: who it is, since when, and the ways to all that happened. */
export function ContactOverview({ contact, children }: ContactOverviewProps) {
  const { id: leadId, createdOn, lastContacted } = contact
  return (
    <>
      <ContactHeader contact={contact}>{children}</ContactHeader>
      {createdOn && (
        <p className={`${layout.card} ${styles.created}`}>Created on {dateToString(createdOn, 'dd MMM yyyy')}</p>
      )}
      <AppContactActionPane
        lastContacted={lastContacted}
        added={createdOn}
        onViewActivityHistory={() => QELNavigator.push('ActivityHistory', { contact: contact.toContactBean() })}
        onViewBookings={() => QELNavigator.push('BookingHistory', { leadId })}
        onViewQuotations={() => QELNavigator.push('QuotationHistory', { leadId })}
        onViewInterest={() => QELNavigator.push('ContactInterest', { leadId })}
      />
    </>
  )
}
