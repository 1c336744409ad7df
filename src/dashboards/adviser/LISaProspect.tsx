import { ContactSummary } from '../../contacts/ContactSummary'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { AppCustomerFacts, AppTestDriveMark } from '../../widgets/cards/AppCustomerSummary'
import layout from '../../widgets/layout.module.css'
import styles from './AdviserCard.module.css'
import type { AssignedProspectBean } from './adviserContacts'
import { factsOf } from './factsOf'
import { ProspectActions } from './ProspectActions'

/** An adviser's prospect at a glance. A tap opens it, the buttons below act at once. */
export function LISaProspect({ bean: { contact }, onItemClick }: QELListItemProps<AssignedProspectBean>) {
  const { name, createdOn, testDrivePref, testDriveStatus } = contact
  return (
    <article className={`${layout.card} ${styles.card}`} aria-label={name}>
      <QELButton className={styles.contact} scaleFactor={0.2} onPress={() => onItemClick()}>
        <ContactSummary contact={contact} name={name.toUpperCase()} mark={testDrivePref && <AppTestDriveMark />}>
          <span className={styles.created}>Created on {dateToString(createdOn, 'dd MMM yyyy') ?? '-'}</span>
          <AppCustomerFacts
            rows={[...factsOf(contact), ...(testDrivePref ? [['Test Drive Status:', testDriveStatus] as const] : [])]}
          />
        </ContactSummary>
      </QELButton>
      <div className={styles.foot}>
        {/* The appointment is one with somebody new. */}
        <ProspectActions contact={contact} onAddAppointment={() => QELNavigator.push('IndividualProspect', {})} />
      </div>
    </article>
  )
}
