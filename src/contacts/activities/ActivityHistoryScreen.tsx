import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { AppScreen } from '../../widgets/bars/AppScreen'
import layout from '../../widgets/layout.module.css'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import type { UserContactBean } from '../UserContactBean'
import styles from './ActivityHistoryScreen.module.css'
import { DAY_HEIGHT } from './AppReminderGroupCard'
import { getActivityHistory } from './ReminderBloc'

export const ActivityHistoryScreen = observer(function ActivityHistoryScreen({
  contact,
}: {
  contact?: UserContactBean
}) {
  const [history] = useState(() => getActivityHistory(contact?.id))
  return (
    <AppScreen screenCode="ActivityHistory" light title="Activity History">
      <main className={layout.listPage}>
        <QELAnimatedHeaderList
          bloc={history}
          rowHeight={DAY_HEIGHT}
          label="Activities"
          swipeRefresh
          header={
            <div className={styles.header}>
              {contact && (
                <p className={`${layout.card} ${styles.contact}`}>
                  Activity History for <strong>{contact.name || '-'}</strong>
                </p>
              )}
            </div>
          }
          fixedLastItem={<AppListShownAllIndicator bloc={history} />}
          placeHolder={
            history.failure === null ? undefined : <ServerListPlaceholder bloc={history} text={history.failure} />
          }
        />
      </main>
    </AppScreen>
  )
})
