// @vitest-environment jsdom
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { RouteContext } from '../../qel/ui/QELPanel'
import type { RouteTable } from '../../qel/ui/ScreenTable'
import { SyncBloc } from '../../sync/SyncBloc'
import { keepOpenedPush } from '../../user/openedPush'
import { HomeTabs } from './HomeTabs'

vi.mock('./MoreScreen', () => ({ MoreScreen: () => null }))
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

test('the home page is there before the other tabs are begun', async () => {
  await QELSharedPref.build({}, memoryPreferences())
  QELBusEvent.build()
  let showHome = () => {}
  const contacts = vi.fn(async () => () => <p>Contacts of the user</p>)
  const routes = {
    Dashboard: () =>
      new Promise((resolve) => {
        showHome = () => resolve(() => <p>Good morning</p>)
      }),
    LeadsProspectsContacts: contacts,
    Reminder: async () => () => null,
  } as unknown as RouteTable
  render(
    <RouteContext value={routes}>
      <HomeTabs />
    </RouteContext>,
  )
  await new Promise((resolve) => setTimeout(resolve))
  expect(contacts).not.toHaveBeenCalled()
  showHome()
  await screen.findByText('Good morning')
  await waitFor(() => expect(contacts).toHaveBeenCalled())
})

test.each([
  ['Sales Advisor', [], 'Reminders', 'Home'],
  ['Sales Advisor', ['ContactUs'], 'Home', 'ReminderPage'],
  ['Sales Manager', [], 'Home', 'Home'],
  ['Sales Manager', ['ContactUs'], 'Home', 'ContactUs'],
] as const)(
  'a %s with %j open who taps a push about an event has the tab %s, and %s in front',
  async (role, open, tab, front) => {
    await QELSharedPref.build({}, memoryPreferences())
    await QELSharedPref.get().save('designation', role)
    await keepOpenedPush(['event'])
    QELBusEvent.build()
    const syncEvents = vi.spyOn(SyncBloc, 'syncEvents').mockResolvedValue(succeeded())
    QELNavigator.routes.length = 0
    for (const name of ['Home', ...open] as const) QELNavigator.push(name)

    const panel = async () => () => null
    const routes = { Dashboard: panel, LeadsProspectsContacts: panel, TeamPerformanceTab: panel, Reminder: panel }
    render(
      <RouteContext value={routes as unknown as RouteTable}>
        <HomeTabs />
      </RouteContext>,
    )
    await waitFor(() => expect(syncEvents).toHaveBeenCalled())
    expect(document.querySelector('section:not([inert])')?.getAttribute('aria-label')).toBe(tab)
    expect(QELNavigator.top()?.name).toBe(front)
  },
)
