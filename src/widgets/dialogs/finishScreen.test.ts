import { afterEach, expect, test } from 'vitest'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { finishScreen } from './finishScreen'

const front = () => QELNavigator.top()?.name

afterEach(() => QELNavigator.popAllAndPush('Home'))

test.each([undefined, 'Message sent'])(
  'what is done closes its own screen, not what came over it; told: %s',
  async (done) => {
    QELNavigator.popAllAndPush('Home')
    const result = QELNavigator.pushForResult('ContactUs')
    const finished = finishScreen(async () => {
      QELNavigator.push('Notification') // by a tapped push
      return true
    }, done)
    expect(await finished).toBe(true)
    expect(dialogStack.top()?.options.label).toBe(done)
    dialogStack.back()
    expect(await result).toBe(true)
    expect(front()).toBe('Notification')
    QELNavigator.pop()
    expect(front()).toBe('Home')
  },
)

test.each([false, null])('a screen whose task ends with %s stays, and nothing is told', async (isDone) => {
  QELNavigator.popAllAndPush('Home')
  QELNavigator.push('ContactUs')
  expect(await finishScreen(async () => isDone, 'Message sent')).toBe(false)
  expect([front(), dialogStack.top()]).toEqual(['ContactUs', undefined])
})
