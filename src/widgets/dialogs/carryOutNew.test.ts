import { beforeEach, expect, test, vi } from 'vitest'
import { NO_ANSWER } from '../../api/AppWebService'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { callOffSession } from '../../session/inSession'
import { carryOutNew } from './carryOutNew'

const told = () => dialogStack.modal().map(({ options }) => options.label)

beforeEach(() => {
  for (const dialog of [...dialogStack.dialogs]) dialogStack.remove(dialog)
  QELNavigator.popAllAndPush('Home')
  QELNavigator.push('NewQuotation')
})

test.each<[about: string, isTold: boolean, result: DataResult<unknown> | null, signIn?: () => unknown]>([
  ['that is still on its way', true, null],
  ['that has arrived', true, succeeded()],
  ['whose answer was lost', true, failed('Please try again', NO_ANSWER)],
  ['that the server has refused', false, failed('E0010: Your session has expired')],
  ['of somebody else', false, null, () => QELNavigator.removeLocked()],
])('who is back after the session has ended is told of what was sent %s: %s', async (_, isTold, result, signIn) => {
  let answer = (_: DataResult<unknown>) => {}
  const sent = carryOutNew('quotation', () => new Promise((resolve) => (answer = resolve)))
  callOffSession()
  await expect(sent).rejects.toThrow('The session is over')
  QELNavigator.lock('Login')
  if (result) answer(result)
  await vi.waitFor(() => expect(told()).toEqual([]))
  if (signIn) signIn()
  else QELNavigator.unlock()
  await new Promise((resolve) => setTimeout(resolve))
  expect(told()).toEqual(isTold ? ['No Answer'] : [])
})
