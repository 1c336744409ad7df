import { AppDatabase } from '../db/AppDatabase'
import { getManipulator } from '../db/DataFactory'
import { removeLostPhotos } from '../device/pickFile'
import { setupOneSignal } from '../notifications/setupOneSignal'
import { hideTokens } from '../qel/auth/hideTokens'
import { type DataResult, succeeded } from '../qel/core/DataResult'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { wait } from '../qel/core/QELCodeUtil'
import { BuildType, loadConfigs } from '../qel/core/QELGlobalConfig'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import { QELTheme } from '../qel/theme/QELTheme'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { isLoggedIn } from '../session/AuthenticationBloc'
import { isTMScreen, sealLastUser } from '../user/UserBloc'
import { crashLog } from './crashLog'
import { listenForDamage } from './listenForDamage'
import { listenForFullDevice } from './listenForFullDevice'
import { listenForServerCodes } from './listenForServerCodes'

const buildType = Object.values(BuildType).find(({ configFile }) => configFile === `${import.meta.env.MODE}_config`)

/** How long the splash stays once the app is ready, so that it does not flash by. */
const SPLASH_AFTER_START = 500

/** While the splash is seen, so that home comes at once. Its route says so if something is missing. */
function loadHome(): void {
  const page = isTMScreen()
    ? import('../dashboards/home/ManagementDashboardScreen')
    : import('../dashboards/home/DashboardScreen')
  Promise.all([import('./home/HomeScreen'), page]).catch(() => {})
}

crashLog.listen()

/** Builds what every screen stands on, and opens the first one. */
export async function startUp(): Promise<DataResult<unknown>> {
  QELBusEvent.build()
  listenForServerCodes()
  listenForDamage()
  listenForFullDevice()
  await loadConfigs(buildType ?? BuildType.PROD)
  QELTheme.build({
    asset: 'assets/style/theme.json',
    fonts: { regular: 'Proxima', bold: 'ProximaBold', italic: 'Proxima' },
  })
  await QELSharedPref.build({ appName: 'TULM+' })
  await Promise.all([sealLastUser(), hideTokens()])
  const loadFirstScreen = async () =>
    (await isLoggedIn()) ? import('./sync/SyncingScreen') : import('./signIn/LoginScreen')
  const opening = QELDatabase.build(AppDatabase)
  setupOneSignal()
  // Without the database the app cannot work.
  const [opened] = await Promise.all([opening, loadFirstScreen()])
  if (!opened.success) return opened

  if (await isLoggedIn()) loadHome()
  await wait(SPLASH_AFTER_START)
  // For who is signed in the splash goes on.
  if (await isLoggedIn()) QELNavigator.popAllAndPush('Syncing', {}, { duration: 0 })
  else QELNavigator.popAllAndPush('Login', {}, { transition: 'FADE', duration: 500 })
  // No screen needs these, so the first one comes first. Without them the app goes on.
  crashLog.reportWaiting()
  removeLostPhotos()
  setTimeout(getManipulator, 1000)
  return succeeded()
}
