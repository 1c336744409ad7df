import { isOnline } from '../../device/Connectivity'
import { errorText, logQEL } from '../core/logQEL'

/** False only when the device surely has no network: one that cannot tell may well have one. */
export async function hasConnection(): Promise<boolean> {
  try {
    return await isOnline()
  } catch (error) {
    logQEL('QELWeb', `The device does not tell whether it is connected : ${errorText(error)}`)
    return true
  }
}
