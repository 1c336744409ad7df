import { EllipsisVertical, UserRoundPlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { coverTapped } from '../../qel/ui/TapShield'
import { AppCustomerFacts } from '../../widgets/cards/AppCustomerSummary'
import layout from '../../widgets/layout.module.css'
import { ContactSummary } from '../ContactSummary'
import type { LeadBean } from './LeadBean'
import styles from './LILead.module.css'

/** A lead at a glance. One that nobody has yet makes room for the button that assigns it. */
export const LILead = observer(function LILead({ bean, list, onItemClick }: QELListItemProps<LeadBean>) {
  const { lead, assignedTo } = bean
  const isAssigned = assignedTo !== null
  // Stays with the lead, whichever row shows it after a search.
  const isOpen = list.checkedMap.has(lead.id)
  const toggle = () => {
    if (isOpen) list.checkedMap.delete(lead.id)
    else list.checkedMap.set(lead.id, true)
    coverTapped()
  }
  return (
    <article className={`${layout.card} ${styles.card}`} aria-label={lead.fullName} data-open={isOpen}>
      <div className={styles.lead}>
        <QELButton className={styles.facts} scaleFactor={0.2} onPress={() => onItemClick()}>
          <ContactSummary
            contact={lead}
            name={lead.fullName.toUpperCase()}
            corner={!isAssigned && <span className={styles.room} />}
          >
            <AppCustomerFacts
              rows={[
                ['Model Interested:', lead.interestedModel],
                ['Location:', lead.state?.toUpperCase() ?? null],
                ['Type of Purchase:', lead.typeOfPurchase],
              ]}
            />
            <strong className={styles.assigned}>
              {isAssigned ? `ASSIGNED TO:  ${assignedTo}` : 'NOT ASSIGNED YET'}
            </strong>
          </ContactSummary>
        </QELButton>
        {!isAssigned && (
          <QELButton className={styles.more} aria-label="More" aria-expanded={isOpen} onPress={toggle}>
            <EllipsisVertical size={20} />
          </QELButton>
        )}
      </div>
      {!isAssigned && (
        <QELButton className={styles.assign} inert={!isOpen} onPress={() => onItemClick('add')}>
          <UserRoundPlus size={26} />
          Assign To
        </QELButton>
      )}
    </article>
  )
})
