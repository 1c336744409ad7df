import { Bell, ChartNoAxesColumn, Ellipsis, House, UsersRound } from 'lucide-react'
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { synchroniseContacts } from '../../contacts/synchroniseContacts'
import { CONTACTS, REMINDERS } from '../../dashboards/home/tiles'
import { type DashboardMonthBean, THIS_MONTH } from '../../model/DashboardMonthBean'
import { InFront } from '../../qel/ui/InFront'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELPanel } from '../../qel/ui/QELPanel'
import { useTapShield } from '../../qel/ui/TapShield'
import { leadTo } from '../../qel/ui/useKeptFocus'
import { whileOpening } from '../../sync/synchronise'
import { getOwnEvFilter, isSM } from '../../user/UserBloc'
import { AppBottomNavigationBar } from '../../widgets/bars/AppBottomNavigationBar'
import { showHomeActions } from './HomeActionDialog'
import styles from './HomeTabs.module.css'
import { MoreScreen } from './MoreScreen'
import { useTappedPush } from './useTappedPush'

const MINUTE = 60_000

export function HomeTabs() {
  const [isManager] = useState(isSM)
  const [selected, setSelected] = useState(0)
  useTapShield(selected)
  // The home page comes first: other tabs may read thousands of contacts when they are made.
  const [isHomeShown, setHomeShown] = useState(false)
  const onShown = () => setHomeShown(true)
  const [month, setMonth] = useState<DashboardMonthBean>(THIS_MONTH)
  const pages = useRef<HTMLDivElement>(null)
  const select = (index: number) => {
    setSelected(index)
    // New leads come into sight also for an adviser who only goes to and fro between these two.
    const hasContacts = !isManager && [0, CONTACTS].includes(index)
    if (hasContacts && index !== selected) whileOpening(synchroniseContacts, MINUTE)
  }
  /** Not by the bar, whose buttons stay where they are. */
  const leadToTab = (index: number) => {
    flushSync(() => select(index))
    leadTo(pages.current?.children[index] as HTMLElement)
  }
  const [pushes, setPushes] = useState(0)
  useTappedPush(() => {
    if (isManager) return
    if (QELNavigator.top()?.name !== 'Home') return QELNavigator.pushOnce('ReminderPage')
    setPushes((count) => count + 1)
    leadToTab(REMINDERS)
  })

  const tabs = [
    {
      label: 'Home',
      icon: House,
      page: isManager ? (
        <QELPanel name="Dashboard" onShown={onShown} onMonthChange={setMonth} />
      ) : (
        <QELPanel name="Dashboard" onShown={onShown} onTabChange={leadToTab} />
      ),
    },
    isManager
      ? {
          label: 'Team Perf.',
          icon: ChartNoAxesColumn,
          page: <QELPanel name="TeamPerformanceTab" month={month} />,
        }
      : {
          label: 'Contacts',
          icon: UsersRound,
          page: <QELPanel name="LeadsProspectsContacts" customerType="CONTACT" evFilter={getOwnEvFilter()} />,
        },
    // A push leads to this month, whichever was chosen.
    { label: 'Reminders', icon: Bell, page: <QELPanel key={pushes} name="Reminder" /> },
    { label: 'More', icon: Ellipsis, page: <MoreScreen /> },
  ]

  return (
    <>
      <div ref={pages} className={styles.pages}>
        {tabs.map(({ label, page }, index) => (
          <section key={label} aria-label={label} className={styles.page} inert={index !== selected}>
            <InFront when={index === selected}>{(isHomeShown || index === selected) && page}</InFront>
          </section>
        ))}
      </div>
      <AppBottomNavigationBar tabs={tabs} selected={selected} onSelect={select} onAdd={showHomeActions} />
    </>
  )
}
