import { EventDBEnt } from '../../db/calendar'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { QELScreen } from '../../qel/ui/QELScreen'
import { SyncBloc } from '../../sync/SyncBloc'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { AppDetail } from '../../widgets/cards/AppDetail'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import styles from './EventScreen.module.css'
import { fromEventDB } from './ReminderBean'

export function EventScreen({ campaignId }: { campaignId: string }) {
  const event = useSyncedRecord({
    tables: [EventDBEnt],
    read: async () => {
      const row = await SyncServiceDB.getEventById(campaignId)
      return row && fromEventDB(row)
    },
    synchronise: () => SyncBloc.syncEvents(),
  })
  return (
    <QELScreen screenCode="Event Reminder" overlayStyle={overlay}>
      <BackToolbar light title="Event Detail" />
      <main className={layout.page}>
        {event && (
          <dl className={`${layout.card} ${layout.dividedColumn} ${layout.details} ${styles.event}`}>
            <AppDetail label="Event Title" text={event.title} />
            <AppDetail label="Event Date" text={event.dateText} />
            <AppDetail label="Location" text={event.subtitle} />
          </dl>
        )}
      </main>
    </QELScreen>
  )
}
