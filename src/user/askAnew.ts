import { whenConnected } from '../qel/web/QELConnection'
import { getQuickProfile } from './UserBloc'

/**
 * After a change that failed: the server may have taken it, and only its answer was lost. Asks what it has, behind the screen,
 * as soon as there is a connection, unless the user has left by then.
 */
export async function askAnew(ask: () => unknown): Promise<void> {
  const user = getQuickProfile()
  await whenConnected()
  if (user === getQuickProfile()) await ask()
}
