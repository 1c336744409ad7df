import { onActiveChange } from '../device/LifeCycle'
import { delay } from '../qel/core/QELCodeUtil'
import { QELPush } from '../qel/push/QELPush'
import { registerUserGCM } from '../session/AuthenticationBloc'
import { arePushesAnothers, notePushesAsOwn } from '../user/pushOwner'
import { getLoggedInProfile, getQuickProfile } from '../user/UserBloc'

const FIRST_PAUSE = 5000
const LONGEST_PAUSE = 600_000

let pause = FIRST_PAUSE
let endPause = () => {}
let isTrying = false
/** False as long as the server is to hear of a user or of the device's id. */
let isTold = true

/**
 * Tells the server on which device the signed-in user is reached, until it has accepted that. One call follows the other: for
 * the server the last one counts.
 */
export async function registerForPushes(): Promise<void> {
  isTold = false
  pause = FIRST_PAUSE
  endPause()
  if (isTrying) return
  isTrying = true
  try {
    while (!isTold) {
      isTold = true // unless another user or id comes meanwhile
      if ((await register()) || !isTold) continue
      isTold = false
      await pauseOrReturn()
    }
  } finally {
    isTrying = false
  }
}

/** True also when there is nothing to tell: the next sign-in, or the device's first id, begins anew. */
async function register(): Promise<boolean> {
  const id = await QELPush.get().getUserID()
  const user = await getLoggedInProfile()
  if (!id || !user) return true
  // The server may take the device while its answer gets lost.
  if (!arePushesAnothers()) await notePushesAsOwn()
  const isAccepted = await registerUserGCM(id)
  if (isAccepted && user === getQuickProfile()) await notePushesAsOwn()
  return isAccepted
}

/** Ends early when the user comes back to the app. */
function pauseOrReturn(): Promise<void> {
  return new Promise((resolve) => {
    const callOff = delay(pause, () => endPause())
    const stopListening = onActiveChange((isActive) => isActive && endPause())
    pause = Math.min(2 * pause, LONGEST_PAUSE)
    endPause = () => {
      callOff()
      stopListening()
      resolve()
    }
  })
}
