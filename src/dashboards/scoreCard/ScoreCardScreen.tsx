import { useState } from 'react'
import { BookingStatus } from '../../model/BookingStatus'
import { QELScreen } from '../../qel/ui/QELScreen'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import type { CountedSales } from './loadFigures'
import { ScoreCardDetails } from './ScoreCardDetails'

const TABS: readonly { title: string; sales: CountedSales }[] = [
  { title: 'Bookings', sales: { type: 'booking', bookingStatus: BookingStatus.NEW.value } },
  { title: 'Registration', sales: { type: 'booking', bookingStatus: BookingStatus.REGISTERED.value } },
  { title: 'Wholesales', sales: { type: 'wholesales', bookingStatus: BookingStatus.NEW.value } },
]
const TITLES = TABS.map(({ title }) => title)

/** How the dealers sell this month against their targets. */
export function ScoreCardScreen() {
  const [tab, selectTab] = useState(0)
  return (
    <QELScreen screenCode="Score Card" overlayStyle={overlay}>
      <BackToolbar light title="Score Card" />
      <AppTabBar titles={TITLES} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TITLES} selected={tab} onSelect={selectTab}>
        {TABS.map(({ title, sales }) => (
          <ScoreCardDetails key={title} sales={sales} />
        ))}
      </AppSwipePages>
    </QELScreen>
  )
}
