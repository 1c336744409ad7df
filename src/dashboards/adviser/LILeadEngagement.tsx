import { ContactSummary } from '../../contacts/ContactSummary'
import { dateToString } from '../../qel/core/QELDTUtil'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { SyncBloc } from '../../sync/SyncBloc'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { AppCustomerFacts } from '../../widgets/cards/AppCustomerSummary'
import layout from '../../widgets/layout.module.css'
import styles from './AdviserCard.module.css'
import type { AssignedLeadBean } from './adviserContacts'
import { factsOf } from './factsOf'

/** A lead that an adviser was given. Until it is won, another one can get it. */
export function LILeadEngagement({ bean: { contact, adviserName } }: QELListItemProps<AssignedLeadBean>) {
  const { id, name, assignedDate, convertedDate } = contact
  const reassign = async () => {
    const isAssigned = await QELNavigator.pushForResult('ListingSAAssign', { kind: 'lead', items: [id] })
    if (isAssigned) await SyncBloc.syncLeadCustomers()
  }
  return (
    <article className={`${layout.card} ${styles.card}`} aria-label={name}>
      <ContactSummary contact={contact} name={name}>
        <AppCustomerFacts rows={factsOf(contact)} />
      </ContactSummary>
      <p className={styles.assigned}>
        Assigned to <strong>{adviserName}</strong> -{' '}
        <strong className={styles.date}>{dateToString(assignedDate, 'dd MMM yyyy')}</strong>
      </p>
      <div className={`${styles.foot} ${styles.outcome}`}>
        {convertedDate ? (
          <strong className={styles.won}>Converted to Prospect</strong>
        ) : (
          <AppTextButton className={styles.reassign} onPress={reassign}>
            REASSIGN
          </AppTextButton>
        )}
      </div>
    </article>
  )
}
