import { startOfDay } from 'date-fns'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import layout from '../../widgets/layout.module.css'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { AppTryAgain } from '../../widgets/notices/AppTryAgain'
import { AppCalendarSelectionBar } from './AppCalendarSelectionBar'
import { DAY_HEIGHT } from './AppReminderGroupCard'
import { getReminderGroups } from './MonthReminders'
import type { ReminderListBean } from './ReminderListBean'

/** The tab with a month's activities and campaign events. */
export const ReminderScreen = observer(function ReminderScreen() {
  const [list] = useState(getReminderGroups)

  return (
    <div className={layout.listPage}>
      <AppCalendarSelectionBar selected={list.month} onSelect={(month) => list.showMonth(month)} />
      {/* The list opens on today, far from its end. */}
      {list.isIncomplete && <AppTryAgain text="Some reminders could not be loaded." onPress={() => list.refresh()} />}
      <QELAnimatedHeaderList
        bloc={list}
        rowHeight={DAY_HEIGHT}
        label="Reminders"
        swipeRefresh
        header={null} // a month without reminders can be pulled down, too
        itemAnimation="SIZE"
        duration={30}
        padding="16px var(--edge)"
        startAt={isYetToCome}
        fixedLastItem={!list.isIncomplete && <AppListShownAllIndicator bloc={list} />}
        placeHolder={<ServerListPlaceholder bloc={list} text="No reminders yet" />}
      />
    </div>
  )
})

/** The list opens on what goes on today, or on the next day that has something. */
function isYetToCome({ reminders }: ReminderListBean): boolean {
  return reminders.some(({ until }) => until >= startOfDay(new Date()))
}
