import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import type { Screens } from '../../screens'
import { ActionCard } from './ActionCard'
import { DashboardPage } from './DashboardPage'
import { QuotationBar } from './QuotationBar'
import { RecentContactsListContainer } from './strips/RecentContactsListContainer'
import { RecentDraftListContainer } from './strips/RecentDraftListContainer'
import { UpcomingRemindersListContainer } from './strips/UpcomingRemindersListContainer'
import { useHome } from './useHome'

/** The home of who sells cars, and of who manages them. A manager's figures of the team follow the month. */
export const DashboardScreen = observer(function DashboardScreen({ onTabChange, onMonthChange }: Screens['Dashboard']) {
  const home = useHome()
  const { parts } = home.content
  const { month } = home.choice
  const tellMonth = useEffectEvent(() => onMonthChange?.(month))
  useEffect(() => {
    tellMonth()
  }, [month.month, month.year])

  return (
    <DashboardPage home={home} onTabChange={onTabChange}>
      {parts.includes('QUOTATIONS') && <QuotationBar home={home} />}
      <ActionCard home={home} />
      <RecentDraftListContainer home={home} />
      {parts.includes('REMINDERS') && <UpcomingRemindersListContainer home={home} onTabChange={onTabChange} />}
      {parts.includes('CONTACTS') && <RecentContactsListContainer home={home} onTabChange={onTabChange} />}
    </DashboardPage>
  )
})
