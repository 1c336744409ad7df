import { ArrowRight } from 'lucide-react'
import { showContactDetail } from '../../../contacts/detail/showContactDetail'
import type { ContactBean } from '../../../contacts/list/ContactBean'
import { QELButton } from '../../../qel/ui/QELButton'
import { LeadStatusIcon } from '../../../widgets/icons/LeadStatusIcon'
import layout from '../../../widgets/layout.module.css'
import { CONTACTS } from '../tiles'
import { CardStrip, type HomeStripProps } from './CardStrip'
import styles from './SummaryCard.module.css'

/** Whom the user was busy with last. */
export function RecentContactsListContainer({ home, onTabChange }: HomeStripProps) {
  return (
    <CardStrip
      title="Recent Contacts"
      emptyText="No Recent Contact"
      items={home.contacts}
      card={(contact) => <RecentContactCard key={contact.id} contact={contact} />}
      onViewMore={() => onTabChange?.(CONTACTS)}
    />
  )
}

function RecentContactCard({ contact }: { contact: ContactBean }) {
  const { id, status, name, isCorporate, race, gender, industry } = contact
  const about = (isCorporate ? [industry] : [race, gender]).filter(Boolean).join(' | ')
  return (
    <li>
      <QELButton className={`${layout.card} ${styles.card}`} onPress={() => showContactDetail(id)}>
        <LeadStatusIcon status={status} size={35} />
        <span className={styles.texts}>
          <strong className={`${layout.fadingLine} ${styles.title}`}>{name || '-'} </strong>
          {about && <span className={`${layout.fadingLine} ${styles.detail}`}>{about} </span>}
          <strong style={{ color: status.color }}>{status.action}</strong>
        </span>
        <ArrowRight className={styles.arrow} size={18} />
      </QELButton>
    </li>
  )
}
