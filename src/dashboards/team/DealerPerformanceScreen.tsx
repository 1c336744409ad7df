import { useState } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { isTM } from '../../user/UserBloc'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import styles from './DealerPerformanceScreen.module.css'
import { PerformanceList } from './PerformanceList'
import { type FiguresChoice, getDealerPerfBookings, getDealerPerfProspects } from './performanceLists'
import type { PerformanceStatus } from './TeamPerfBeans'

/** How the dealers do that somebody manages or owns. */
export function DealerPerformanceScreen({
  month,
  initialTab,
  isTestDrive = false,
  evFilter,
}: Screens['DealerPerformance']) {
  const choice = { month, evFilter }
  const registrations = { title: 'Registrations', page: <DealerBookings status="REG" {...choice} /> }
  const bookings = { title: 'Bookings', page: <DealerBookings status="NEW" {...choice} /> }
  const prospects = { title: 'Prospects', page: <DealerProspects isTestDrive={false} {...choice} /> }
  // Test drives are counted with all cars.
  const testDrives = { title: 'Prospects', page: <DealerProspects isTestDrive month={month} /> }

  let tabs = [registrations, prospects, bookings]
  if (isTM()) tabs = [registrations, bookings]
  else if (isTestDrive) tabs = [testDrives]
  return (
    <AppScreen screenCode="Dealer Performance" light title="Dealer's Performance">
      <AppTabs scrollable tabs={tabs} first={initialTab} />
    </AppScreen>
  )
}

function DealerBookings({ status, ...choice }: FiguresChoice & { status: PerformanceStatus }) {
  const [bloc] = useState(() => getDealerPerfBookings(status, choice))
  const kind = status === 'NEW' ? 'bookings' : 'registrations'
  return (
    <PerformanceList
      bloc={bloc}
      label="Dealers"
      countLabel="Total Dealers :"
      onOpen={(dealer) => QELNavigator.push('SubDealerPerformance', { dealer, kind, ...choice })}
    />
  )
}

function DealerProspects({ isTestDrive, ...choice }: FiguresChoice & { isTestDrive: boolean }) {
  const [bloc] = useState(() => getDealerPerfProspects(isTestDrive, choice))
  const kind = isTestDrive ? 'testDrives' : 'prospects'
  return (
    <PerformanceList
      bloc={bloc}
      label="Dealers"
      countLabel="No. of Prospect(s):"
      // What lies under a dealer comes with all cars.
      onOpen={(dealer) => QELNavigator.push('SubDealerPerformance', { dealer, kind, month: choice.month })}
    >
      {isTestDrive && <h2 className={styles.title}>Test Drive Target</h2>}
    </PerformanceList>
  )
}
