import { useEffect, useState } from 'react'
import { delay } from '../../qel/core/QELCodeUtil'
import { QELPush } from '../../qel/push/QELPush'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELPanel } from '../../qel/ui/QELPanel'
import { QELScreen } from '../../qel/ui/QELScreen'
import { useComingBack } from '../../qel/ui/useComingBack'
import { useLoadAhead } from '../../qel/ui/useLoadAhead'
import { SyncBloc } from '../../sync/SyncBloc'
import { isSynchronising } from '../../sync/synchronise'
import { loadNotiPref } from '../../user/notificationPreference'
import { isTMScreen } from '../../user/UserBloc'
import { fetchMissingCars } from '../../vehicles/models/carTables'
import { AppNotificationBell } from '../../widgets/bars/AppNotificationBell'
import { Toolbar } from '../../widgets/bars/Toolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import styles from './HomeScreen.module.css'
import { HomeTabs } from './HomeTabs'

/** How long home has the phone to itself, for what it reads and shows first. */
const PUSHES_AFTER = 1000

/** The home of every role: the management has one page, all others have tabs. */
export function HomeScreen() {
  const [hasTabs] = useState(() => !isTMScreen())
  useEffect(() => {
    loadNotiPref()
    // The start may have failed to bring them, and with them the pick-lists, without which no form can be filled in.
    fetchMissingCars()
    return delay(PUSHES_AFTER, () => QELPush.get().connect())
  }, [])
  // Whoever leaves the app open for days still sells today's cars at today's prices. What shows them hears of it.
  useComingBack(SyncBloc.syncAllMasterData, { evenBehind: true })
  useLoadAhead(isSynchronising)
  const bell = (
    <AppNotificationBell
      loadCount={SyncBloc.getTotalNewNotifications}
      synchronise={SyncBloc.syncNotifications}
      onPress={() => QELNavigator.push('Notification')}
    />
  )
  return (
    <QELScreen screenCode="Dashboard" overlayStyle={overlay}>
      <div className={styles.frame}>
        <Toolbar bell={bell} />
        {hasTabs ? <HomeTabs /> : <QELPanel name="ManagementDashboard" />}
      </div>
    </QELScreen>
  )
}
