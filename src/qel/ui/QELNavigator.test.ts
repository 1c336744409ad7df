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
  const page = (title: string, startingTab: number) => ({ title, addresses: [title], startingTab })
  QELNavigator.routes.length = 0
  QELNavigator.push('Home')
  QELNavigator.pushOnce('WebView', page('Sales Kit', 0))
  for (const tab of [0, 1]) QELNavigator.pushOnce('WebView', page('Product Information', tab))
  for (const bookingId of ['1', '2', '2']) QELNavigator.pushOnce('SubmittedBooking', { bookingId })
  for (const props of [{}, { initialTab: 1 }]) QELNavigator.pushOnce('Notification', props)

  const passed = []
  for (let top = QELNavigator.top(); top && top.name !== 'Home'; top = QELNavigator.top()) {
    passed.push(top.props)
    QELNavigator.pop()
  }
  expect(passed).toEqual([
    { initialTab: 1 },
    { bookingId: '2' },
    { bookingId: '1' },
    page('Product Information', 1),
    page('Sales Kit', 0),
  ])
})

test('nothing but `unlock` leads back to what was locked', async () => {
  QELNavigator.routes.length = 0
  QELNavigator.push('Home')
  const answer = QELNavigator.pushForResult('AddVehicleFleet', { type: 'QUOTATION' })
  const form = QELNavigator.top()
  for (const _ of [1, 2]) {
    QELNavigator.lock('Login')
    QELNavigator.push('ResetPassword')
    for (let step = 0; step < 3; step++) expect(QELNavigator.back()).toBe(true)
    QELNavigator.pop()
    QELNavigator.close(QELNavigator.top())
    expect(QELNavigator.top()?.name).toBe('Login')
  }
  expect(QELNavigator.unlock()).toBe(true)
  expect([QELNavigator.top(), open()]).toEqual([form, ['Home', 'AddVehicleFleet']])
  expect(QELNavigator.unlock()).toBe(false)

  QELNavigator.lock('Login')
  QELNavigator.removeLocked()
  expect([open(), await answer, QELNavigator.unlock()]).toEqual([['Login'], null, false])
  expect(QELNavigator.back()).toBe(false) // who signs in first may leave the app
})
