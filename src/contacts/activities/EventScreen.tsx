import { SyncServiceDB } from '../../db/SyncServiceDB'
import { SyncBloc } from '../../sync/SyncBloc'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppDetail } from '../../widgets/cards/AppDetail'
import layout from '../../widgets/layout.module.css'
import styles from './EventScreen.module.css'
import { fromEventDB } from './ReminderBean'

export function EventScreen({ campaignId }: { campaignId: string }) {
  const event = useSyncedRecord({
    read: async () => {
      const row = await SyncServiceDB.getEventById(campaignId)
      return row && fromEventDB(row)
    },
    synchronise: () => SyncBloc.syncEvents(),
  })
  return (
    <AppScreen screenCode="Event Reminder" light title="Event Detail">
      <main className={layout.page}>
        {event && (
          <dl className={`${layout.card} ${layout.dividedColumn} ${layout.details} ${styles.event}`}>
            <AppDetail label="Event Title" text={event.title} />
            <AppDetail label="Event Date" text={event.dateText} />
            <AppDetail label="Location" text={event.subtitle} />
          </dl>
        )}
      </main>
    </AppScreen>
  )
}
