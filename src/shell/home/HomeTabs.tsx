import { Bell, ChartNoAxesColumn, Ellipsis, House, UsersRound } from 'lucide-react'
import { useState } from 'react'
import type { DashboardMonthBean } from '../../model/DashboardMonthBean'
import { QELPanel } from '../../qel/ui/QELPanel'
import { getOwnEvFilter, isSM } from '../../user/UserBloc'
import { AppBottomNavigationBar } from '../../widgets/bars/AppBottomNavigationBar'
import { showHomeActions } from './HomeActionDialog'
import styles from './HomeTabs.module.css'
import { MoreScreen } from './MoreScreen'

export function HomeTabs() {
  const [isManager] = useState(isSM)
  const [selected, select] = useState(0)
  const [month, setMonth] = useState<DashboardMonthBean | null>(null)

  const tabs = [
    {
      label: 'Home',
      icon: House,
      page: isManager ? (
        <QELPanel name="Dashboard" onMonthChange={setMonth} />
      ) : (
        <QELPanel name="Dashboard" onTabChange={select} />
      ),
    },
    isManager
      ? { label: 'Team Perf.', icon: ChartNoAxesColumn, page: <QELPanel name="TeamPerformance" month={month} /> }
      : {
          label: 'Contacts',
          icon: UsersRound,
          page: <QELPanel name="LeadsProspectsContacts" customerType="CONTACT" evFilter={getOwnEvFilter()} />,
        },
    { label: 'Reminders', icon: Bell, page: <QELPanel name="Reminder" /> },
    { label: 'More', icon: Ellipsis, page: <MoreScreen /> },
  ]

  return (
    <>
      <div className={styles.pages}>
        {tabs.map(({ label, page }, index) => (
          <div key={label} className={styles.page} inert={index !== selected}>
            {page}
          </div>
        ))}
      </div>
      <AppBottomNavigationBar tabs={tabs} selected={selected} onSelect={select} onAdd={showHomeActions} />
    </>
  )
}
