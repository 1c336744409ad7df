import { ArrowRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ListedBooking } from '../../../bookings/lists/ListedBooking'
import { showBooking } from '../../../bookings/lists/showBooking'
import { dateToString } from '../../../qel/core/QELDTUtil'
import { QELButton } from '../../../qel/ui/QELButton'
import { QELNavigator } from '../../../qel/ui/QELNavigator'
import layout from '../../../widgets/layout.module.css'
import type { HomeBloc } from '../HomeBloc'
import { CardStrip } from './CardStrip'
import styles from './RecentDraftCard.module.css'

/** The bookings that the user left unfinished. A manager looks after what was sent. */
export const RecentDraftListContainer = observer(function RecentDraftListContainer({ home }: { home: HomeBloc }) {
  const { drafts, scope, choice } = home
  const viewMore = () =>
    QELNavigator.push('Booking', { initialTab: scope === 'TEAM' ? 1 : 2, evFilter: choice.evFilter })
  return (
    <CardStrip title="Recent Drafts" emptyText="No Recent Draft" onViewMore={viewMore}>
      {drafts.figures?.map((draft) => (
        <RecentDraftCard key={draft.bookingId} draft={draft} />
      ))}
    </CardStrip>
  )
})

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
