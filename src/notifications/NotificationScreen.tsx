import { useState } from 'react'
import { QELScreen } from '../qel/ui/QELScreen'
import { useBusEvent } from '../qel/ui/useBusEvent'
import { useSyncedList } from '../sync/useSyncedList'
import { AppSwipePages } from '../widgets/bars/AppSwipePages'
import { AppTabBar } from '../widgets/bars/AppTabBar'
import { BackToolbar } from '../widgets/bars/BackToolbar'
import { SearchToolbar } from '../widgets/bars/SearchToolbar'
import { overlay } from '../widgets/dialogs/ViewBloc'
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
const TITLES = TABS.map(({ title }) => title)

/** The notification centre. */
export function NotificationScreen({ initialTab = 0 }: { initialTab?: number }) {
  const [tab, selectTab] = useState(initialTab)
  return (
    <QELScreen screenCode="Notification" overlayStyle={overlay}>
      <BackToolbar light title="Notification" />
      <AppTabBar titles={TITLES} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TITLES} selected={tab} onSelect={selectTab}>
        {TABS.map((tab) => (
          <NotificationListing key={tab.type} {...tab} />
        ))}
      </AppSwipePages>
    </QELScreen>
  )
}

function NotificationListing({ title, type, emptyText }: Tab) {
  const { list, search } = useSearchedList((wanted) => getNotificationsByType(type, wanted))
  useSyncedList(list)
  // One was opened, or has just come.
  useBusEvent(({ code }) => {
    if (code === 'NotiRead') list.onSynced()
  })
  return (
    <AppListPage bloc={list} label={title} emptyText={emptyText}>
      <div className={styles.search}>
        <SearchToolbar controller={search} list={list} placeholder={`Search ${title} Notification`} />
      </div>
    </AppListPage>
  )
}
