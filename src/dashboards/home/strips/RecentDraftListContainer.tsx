import { ArrowRight } from 'lucide-react'
import type { ListedBooking } from '../../../bookings/lists/ListedBooking'
import { showBooking } from '../../../bookings/lists/showBooking'
import { dateToString } from '../../../qel/core/QELDTUtil'
import { QELButton } from '../../../qel/ui/QELButton'
import { QELNavigator } from '../../../qel/ui/QELNavigator'
import layout from '../../../widgets/layout.module.css'
import { CardStrip, type HomeStripProps } from './CardStrip'
import styles from './RecentDraftCard.module.css'

/** The bookings that the user left unfinished. "View More" leads a manager to what was sent. */
export function RecentDraftListContainer({ home }: HomeStripProps) {
  const viewMore = () =>
    QELNavigator.push('Booking', { initialTab: home.scope === 'TEAM' ? 1 : 2, evFilter: home.choice.evFilter })
  return (
    <CardStrip
      title="Recent Drafts"
      emptyText="No Recent Draft"
      items={home.drafts}
      card={(draft) => <RecentDraftCard key={draft.bookingId} draft={draft} />}
      onViewMore={viewMore}
    />
  )
}

function RecentDraftCard({ draft }: { draft: ListedBooking }) {
  const { bookingType, createdDate, callingName } = draft
  return (
    <li>
      <QELButton className={`${layout.card} ${styles.card}`} onPress={() => showBooking(draft)}>
        <span className={styles.head}>
          <strong>{bookingType === 'FLEET' ? 'Fleet' : 'Normal'} </strong>
          <span className={styles.date}>{createdDate && dateToString(createdDate, 'd MMM yyyy, HH:mm')} </span>
        </span>
        <span className={styles.body}>
          <strong className={`${layout.fadingLine} ${styles.name}`}>{callingName}</strong>
          <ArrowRight className={styles.arrow} size={18} />
        </span>
      </QELButton>
    </li>
  )
}
