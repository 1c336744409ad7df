import { startOfDay } from 'date-fns'
import { useEffect, useState } from 'react'
import { onActiveChange } from '../../device/LifeCycle'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { useSyncedList } from '../../sync/useSyncedList'
import layout from '../../widgets/layout.module.css'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { AppCalendarSelectionBar } from './AppCalendarSelectionBar'
import { getThisMonth, type MonthSearchBean } from './MonthSearchBean'
import { getReminderGroups } from './ReminderBloc'
import type { ReminderListBean } from './ReminderListBean'

/** The tab with a month's activities and campaign events. */
export function ReminderScreen() {
  const [{ search, list }] = useState(() => {
    const search = getThisMonth()
    return { search, list: getReminderGroups(search) }
  })
  const [month, setMonth] = useState<MonthSearchBean>(search)

  useSyncedList(list)
  useBusEvent(({ code }) => {
    if (code === 'REFRESH_EVENTS') list.onSynced()
  })
  // Another day may have begun since the user left.
  useEffect(
    () =>
      onActiveChange((isActive) => {
        if (!isActive) return
        setMonth((month) => ({ ...month }))
        list.onSynced()
      }),
    [list],
  )

  const select = async (chosen: MonthSearchBean) => {
    setMonth(chosen)
    Object.assign(search, chosen)
    await list.renew()
    list.chooseAgain() // from its first day on
  }

  return (
    <div className={layout.listPage}>
      <AppCalendarSelectionBar selected={month} onSelect={select} />
      <QELAnimatedHeaderList
        bloc={list}
        label="Reminders"
        itemAnimation="SIZE"
        duration={30}
        padding="16px var(--edge)"
        startAt={isYetToCome}
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={<ServerListPlaceholder bloc={list} text="No reminders yet" />}
      />
    </div>
  )
}

/** The list opens on today, or on the next day that has something. */
function isYetToCome({ reminders }: ReminderListBean): boolean {
  return reminders.some(({ dateTime }) => dateTime >= startOfDay(new Date()))
}
