import { BookingStatus } from '../../model/BookingStatus'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import type { CountedSales } from './loadFigures'
import { ScoreCardDetails } from './ScoreCardDetails'

const TABS: readonly { title: string; sales: CountedSales }[] = [
  { title: 'Bookings', sales: { type: 'booking', bookingStatus: BookingStatus.NEW.value } },
  { title: 'Registration', sales: { type: 'booking', bookingStatus: BookingStatus.REGISTERED.value } },
  { title: 'Wholesales', sales: { type: 'wholesales', bookingStatus: BookingStatus.NEW.value } },
]

/** How the dealers sell this month against their targets. */
export function ScoreCardScreen() {
  return (
    <AppScreen screenCode="Score Card" light title="Score Card">
      <AppTabs tabs={TABS.map(({ title, sales }) => ({ title, page: <ScoreCardDetails sales={sales} /> }))} />
    </AppScreen>
  )
}
