// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { synchroniseContacts } from '../../src/contacts/synchroniseContacts'
import { CONTACTS } from '../../src/dashboards/home/tiles'
import { RouteContext } from '../../src/qel/ui/QELPanel'
import type { RouteTable } from '../../src/qel/ui/ScreenTable'
import type { Screens } from '../../src/screens'
import { fetchLogin } from '../../src/session/AuthenticationBloc'
import { HomeTabs } from '../../src/shell/home/HomeTabs'
import { isSynchronising } from '../../src/sync/synchronise'
import { ADVISER, CORPORATE_ADVISER, MANAGER } from '../users'
import { server, startAppOverServer } from './appOverServer'

startAppOverServer()
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

function Dashboard({ onTabChange }: Screens['Dashboard']) {
  return (
    <button type="button" onClick={() => onTabChange?.(CONTACTS)}>
      View more
    </button>
  )
}
const panel = async () => () => null
const routes = {
  Dashboard: async () => Dashboard,
  LeadsProspectsContacts: panel,
  TeamPerformanceTab: panel,
  Reminder: panel,
}

const PEOPLE = 'tulmPlus/syncLeadsCustomers'

test.each([
  ['an adviser', ADVISER, 'Contacts', [PEOPLE]],
  ['an adviser for companies', CORPORATE_ADVISER, 'Contacts', ['CSM/syncCorporateProspect', PEOPLE]],
  ['a manager', MANAGER, 'Team Perf.', []],
])('%s who changes tabs asks for new contacts, at most once a minute', async (_, user, other, paths) => {
  vi.useFakeTimers({ toFake: ['Date'] })
  await fetchLogin('Passw0rd', user)
  await synchroniseContacts()
  render(
    <RouteContext value={routes as unknown as RouteTable}>
      <HomeTabs />
    </RouteContext>,
  )
  const askedBy = async (tap: string) => {
    await server.clearRequests()
    fireEvent.click(await screen.findByRole('button', { name: tap }))
    await vi.waitUntil(() => !isSynchronising())
    return (await server.requests()).map(({ path }) => path).sort()
  }
  const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)

  wait(50)
  expect(await askedBy(other)).toEqual([])
  wait(20)
  expect(await askedBy('Home')).toEqual(paths)
  expect(await askedBy(other)).toEqual([])
  wait(70)
  expect(await askedBy(other)).toEqual([])
  expect(await askedBy('Reminders')).toEqual([])
  expect(await askedBy('Home')).toEqual(paths)
  wait(70)
  expect(await askedBy('View more')).toEqual(paths)
})
