import { ArrowRight } from 'lucide-react'
import { showContactDetail } from '../../../contacts/detail/showContactDetail'
import type { ContactBean } from '../../../contacts/list/ContactBean'
import { QELButton } from '../../../qel/ui/QELButton'
import { LeadStatusIcon } from '../../../widgets/icons/LeadStatusIcon'
import layout from '../../../widgets/layout.module.css'
import { CardStrip } from './CardStrip'
import styles from './SummaryCard.module.css'

interface RecentContactsListContainerProps {
  readonly contacts: readonly ContactBean[] | null
  readonly onViewMore: () => unknown
}

/** Whom the user was busy with last. */
export function RecentContactsListContainer({ contacts, onViewMore }: RecentContactsListContainerProps) {
  return (
    <CardStrip title="Recent Contacts" emptyText="No Recent Contact" onViewMore={onViewMore}>
      {contacts?.map((contact) => (
        <RecentContactCard key={contact.id} contact={contact} />
      ))}
    </CardStrip>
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
