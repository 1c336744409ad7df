import { type DataResult, succeeded } from '../qel/core/DataResult'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { isLoggedIn } from '../session/AuthenticationBloc'

let signedIn = false

/** Builds what every screen stands on. */
export async function startUp(): Promise<DataResult<unknown>> {
  await QELSharedPref.build({ appName: 'TULM+' })
  signedIn = await isLoggedIn()
  return succeeded()
}

export function openFirstScreen(): void {
  QELNavigator.popAllAndPush(signedIn ? 'Home' : 'Login', {}, { transition: 'FADE', duration: 500 })
}
