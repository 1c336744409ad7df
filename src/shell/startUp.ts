import { AppDatabase } from '../db/AppDatabase'
import { getManipulator } from '../db/DataFactory'
import { type DataResult, succeeded } from '../qel/core/DataResult'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import { QELTheme } from '../qel/theme/QELTheme'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { isLoggedIn } from '../session/AuthenticationBloc'
import { crashLog } from './crashLog'
import { listenForServerCodes } from './serverCodes'

/** Builds what every screen stands on. Without the preferences or the database the app cannot work. */
export async function startUp(): Promise<DataResult<unknown>> {
  listenForServerCodes()
  QELTheme.build({
    asset: 'assets/style/theme.json',
    fonts: { regular: 'Proxima', bold: 'ProximaBold', italic: 'Proxima' },
  })
  await QELSharedPref.build({ appName: 'TULM+' })
  const loadFirstScreen = async () => ((await isLoggedIn()) ? import('./SyncingScreen') : import('./LoginScreen'))
  const [opened] = await Promise.all([QELDatabase.build(AppDatabase), loadFirstScreen()])
  if (!opened.success) return opened
  // No screen needs it, so the first one comes first. Without it the app goes on.
  setTimeout(getManipulator, 1000)
  return succeeded()
}

export async function openFirstScreen(): Promise<void> {
  const name = (await isLoggedIn()) ? 'Syncing' : 'Login'
  QELNavigator.popAllAndPush(name, {}, { transition: 'FADE', duration: 500 })
  crashLog.reportWaiting()
}
