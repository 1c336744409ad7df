import { wait } from '../qel/core/QELCodeUtil'

/**
 * Whether something that the server has taken over can be seen there: at once, after one second, or after three. Many
 * servers answer from a copy that lags.
 */
export async function appearsSoon(isThere: () => Promise<boolean>): Promise<boolean> {
  for (const pause of [0, 1000, 2000]) {
    await wait(pause)
    if (await isThere()) return true
  }
  return false
}
