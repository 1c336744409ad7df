import { when } from 'mobx'
import { NO_ANSWER } from '../../api/AppWebService'
import { CalledOff } from '../../qel/core/CalledOff'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { QELNavigator, type Route } from '../../qel/ui/QELNavigator'
import { carryOut, showRefusal, showRefusalOfNew } from './ViewBloc'

const UNKNOWN = failed(null, NO_ANSWER)

/**
 * As `carryOut`, for what the server takes for another one when it is sent again. When the session ends before anybody knows
 * whether it has arrived, its user is told so once they are back in the form.
 */
export async function carryOutNew(
  what: string,
  change: (session: AbortSignal) => Promise<DataResult<unknown>>,
  refuse = showRefusal,
): Promise<boolean> {
  const form = QELNavigator.top()
  let sending: Promise<DataResult<unknown>> = Promise.resolve(UNKNOWN)
  const send = (session: AbortSignal) => {
    sending = change(session)
    return sending
  }
  try {
    return await carryOut(send, (result) => showRefusalOfNew(what, result, refuse))
  } catch (error) {
    if (form && error instanceof CalledOff) {
      isBackIn(form).then(async (isBack) => {
        // By now it may be known that nothing was sent, or that the server has refused it.
        const { success, code } = await Promise.race([sending, UNKNOWN])
        if (isBack && (success || code === NO_ANSWER)) showRefusalOfNew(what, UNKNOWN)
      })
    }
    throw error
  }
}

/** Waits until its user has signed in again. False when the form did not outlive the session. */
async function isBackIn(form: Route): Promise<boolean> {
  const isLocked = () => QELNavigator.locked().includes(form)
  await when(() => form.closing || isLocked())
  await when(() => form.closing || !isLocked())
  return !form.closing
}
