import { expect, test } from 'vitest'
import { QELNavigator } from './QELNavigator'

const open = () => QELNavigator.routes.filter(({ closing }) => !closing).map(({ name }) => name)

test('after a wait a screen closes itself, not what has come in front, and never the first one', async () => {
  QELNavigator.push('Home')
  const home = QELNavigator.top()
  const answer = QELNavigator.pushForResult('SubmittedBooking', { bookingId: '1' })
  const page = QELNavigator.top()
  QELNavigator.push('Notification')

  QELNavigator.close(page, true)
  expect([open(), await answer]).toEqual([['Home', 'Notification'], true])
  QELNavigator.close(page)
  QELNavigator.close(home)
  expect(open()).toEqual(['Home', 'Notification'])

  const notifications = QELNavigator.top()
  QELNavigator.popAndPush('Login')
  QELNavigator.close(notifications)
  expect(QELNavigator.top()?.name).toBe('Login')
  expect(notifications?.closing).toBe(false) // it goes once it is covered
  QELNavigator.pop()
  expect(notifications?.closing).toBe(true) // or when the user goes back before that
})

test('who was led twice to a screen goes back once, to where they were', () => {
  QELNavigator.routes.length = 0
  for (const name of ['Home', 'ContactUs', 'Notification', 'Notification'] as const) QELNavigator.pushOnce(name)
  QELNavigator.pop()
  expect(QELNavigator.top()?.name).toBe('ContactUs')
})
