// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QELListViewBloc } from '../../src/qel/ui/QELListViewBloc'
import { fetchLogin } from '../../src/session/AuthenticationBloc'
import { HomeScreen } from '../../src/shell/home/HomeScreen'
import { LISyncSetting } from '../../src/shell/sync/LISyncSetting'
import { getSyncSettings } from '../../src/shell/sync/SyncSettingBean'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { TOP_MANAGEMENT } from '../users'
import { server, startAppOverServer } from './appOverServer'

startAppOverServer()
beforeEach(async () => {
  await fetchLogin('Passw0rd', TOP_MANAGEMENT)
})
afterEach(cleanup)

/** The next synchronisation of the notifications brings these. */
const memos = (...ids: string[]) =>
  server.answers({
    path: 'syncNotifications',
    body: { success: true, data: { memos: ids.map((memoId) => ({ memoId })) } },
  })

test('the bell counts what any synchronisation brings, and asks for nothing by that', async () => {
  await memos('read')
  await SyncBloc.syncNotifications()
  render(<HomeScreen />)
  const asked = async () => (await server.requests()).filter(({ path }) => path === 'syncNotifications').length
  await screen.findByRole('button', { name: 'Notifications' })
  await memos('new', 'newer')
  await SyncBloc.syncNotifications()
  await screen.findByRole('button', { name: 'Notifications, 2 unread' })
  expect(await asked()).toBe(2)
})

test('the settings tell of any synchronisation, also of one that brings nothing', async () => {
  const [bean] = getSyncSettings().filter(({ title }) => title === 'Sync Notification')
  if (!bean) throw new Error('There is no such setting')
  render(<LISyncSetting bean={bean} index={0} list={QELListViewBloc.of([bean])} onItemClick={() => {}} />)
  const shown = () => screen.getByRole('button').textContent
  expect(shown()).not.toContain('Last synced')
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const [year, ids] of [
    [2030, ['a']],
    [2031, []],
  ] as const) {
    vi.setSystemTime(new Date(year, 1, 2))
    await memos(...ids)
    await SyncBloc.syncNotifications()
    await vi.waitFor(() => expect(shown()).toContain(`Last synced ${year}-02-02 00:00:00`))
  }
  vi.useRealTimers()
})
