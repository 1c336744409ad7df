import { wait } from '../qel/core/QELCodeUtil'

/** How long a weak signal may keep the user waiting for news that the device can do without. */
const PATIENCE = 3000

/** What the server answers; null when that takes too long. */
export function unlessSlow<T>(answer: Promise<T>): Promise<T | null> {
  return Promise.race([answer, wait(PATIENCE).then(() => null)])
}
