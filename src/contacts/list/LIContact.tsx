import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppContactActionBar } from '../../widgets/cards/AppContactActionBar'
import { EvIcon } from '../../widgets/cards/EvIcon'
import { LeadStatusIcon } from '../../widgets/cards/LeadStatusIcon'
import layout from '../../widgets/layout.module.css'
import { contactActions } from '../contactActions'
import { type ContactBean, infoRowsOf } from './ContactBean'
import styles from './LIContact.module.css'

const DAY = 'dd MMM yyyy'

/** A contact at a glance: how hot, who, what for. A tap opens the contact, the buttons below act at once. */
export function LIContact({ bean: contact, onItemClick }: QELListItemProps<ContactBean>) {
  const { status, name, assignedByName, assignedDate, createdOn } = contact
  return (
    <article className={`${layout.card} ${styles.card}`} aria-label={name}>
      <QELButton className={styles.contact} scaleFactor={0.2} onPress={() => onItemClick()}>
        <span className={styles.status} style={{ color: status.color }}>
          <LeadStatusIcon status={status} />
          <strong className={styles.display}>{status.display}</strong>
          <strong>{status.action}</strong>
          {contact.evStatus && <EvIcon />}
        </span>
        <span className={styles.facts}>
          <span className={styles.head}>
            <strong className={`${layout.fadingLine} ${styles.name}`}>{name}</strong>
            {contact.testDrivePref && <span className={styles.testDrive}>TEST DRIVE</span>}
          </span>
          {assignedByName && (
            <span className={styles.assigned}>
              Assigned by{' '}
              <strong>
                {assignedByName}
                {assignedDate && ` - ${dateToString(assignedDate, DAY)}`}
              </strong>
            </span>
          )}
          {createdOn && <span className={styles.created}>Created on {dateToString(createdOn, DAY)}</span>}
          {infoRowsOf(contact).map(([label, value]) => (
            <span key={label} className={styles.info}>
              <span className={styles.label}>{label}</span>
              <strong className={styles.value}>{value || '-'}</strong>
            </span>
          ))}
        </span>
      </QELButton>
      <div className={styles.actions}>
        <AppContactActionBar {...contactActions(contact)} />
      </div>
    </article>
  )
}
