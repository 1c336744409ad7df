import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppContactActionBar } from '../../widgets/cards/AppContactActionBar'
import { AppCustomerFacts, AppTestDriveMark } from '../../widgets/cards/AppCustomerSummary'
import layout from '../../widgets/layout.module.css'
import { ContactSummary } from '../ContactSummary'
import { contactActions } from '../contactActions'
import { type ContactBean, infoRowsOf } from './ContactBean'
import styles from './LIContact.module.css'

const DAY = 'dd MMM yyyy'

/** A contact at a glance: how hot, who, what for. A tap opens the contact, the buttons below act at once. */
export function LIContact({ bean: contact, onItemClick }: QELListItemProps<ContactBean>) {
  const { name, assignedByName, assignedDate, createdOn } = contact
  return (
    <article className={`${layout.card} ${styles.card}`} aria-label={name}>
      <QELButton className={styles.contact} scaleFactor={0.2} onPress={() => onItemClick()}>
        <ContactSummary contact={contact} name={name} shortName mark={contact.testDrivePref && <AppTestDriveMark />}>
          {assignedByName && (
            <span className={styles.assigned}>
              Assigned by{' '}
              <strong>
                {assignedByName}
                {assignedDate && (
                  <>
                    {' '}
                    <span className={styles.date}>- {dateToString(assignedDate, DAY)}</span>
                  </>
                )}
              </strong>
            </span>
          )}
          {createdOn && <span className={styles.created}>Created on {dateToString(createdOn, DAY)}</span>}
          <AppCustomerFacts rows={infoRowsOf(contact)} />
        </ContactSummary>
      </QELButton>
      <div className={styles.actions}>
        <AppContactActionBar {...contactActions(contact)} />
      </div>
    </article>
  )
}
