import { onActiveChange } from '../device/LifeCycle'
import { getQuickProfile } from '../user/UserBloc'

let stopWaiting = () => {}

/** Runs a task once, when the user comes back to the app from a call. Another user of the phone is not bothered with it. */
export function afterCall(task: () => unknown): void {
  const caller = getQuickProfile()?.userId
  stopWaiting()
  stopWaiting = onActiveChange((isActive) => {
    if (!isActive) return
    stopWaiting()
    if (getQuickProfile()?.userId === caller) task()
  })
}
