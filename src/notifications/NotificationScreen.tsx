import { AppScreen } from '../widgets/bars/AppScreen'
import { AppTabs } from '../widgets/bars/AppTabs'
import { SearchToolbar } from '../widgets/bars/SearchToolbar'
import { AppListPage } from '../widgets/lists/AppListPage'
import { useSearchedList } from '../widgets/lists/useSearchedList'
import { getNotificationsByType } from './NotificationBloc'
import type { NotificationType } from './NotificationListBean'
import styles from './NotificationScreen.module.css'

interface Tab {
  readonly title: string
  readonly type: NotificationType
  readonly emptyText: string
}

const TABS: readonly Tab[] = [
  { title: 'Memo', type: 'memo', emptyText: 'No notification found' },
  { title: 'Announcement', type: 'announcement', emptyText: 'No notifications yet' },
  { title: 'General', type: 'general', emptyText: 'No notifications found' },
]

/** The notification centre. */
export function NotificationScreen({ initialTab }: { initialTab?: number }) {
  return (
    <AppScreen screenCode="Notification" light title="Notification">
      <AppTabs
        first={initialTab}
        tabs={TABS.map((tab) => ({ title: tab.title, page: <NotificationListing {...tab} /> }))}
      />
    </AppScreen>
  )
}

function NotificationListing({ title, type, emptyText }: Tab) {
  const { list, search } = useSearchedList((wanted) => getNotificationsByType(type, wanted))
  return (
    <AppListPage bloc={list} label={title} emptyText={emptyText}>
      <div className={styles.search}>
        <SearchToolbar controller={search} list={list} placeholder={`Search ${title} Notification`} />
      </div>
    </AppListPage>
  )
}
