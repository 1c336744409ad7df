import { addMonths, format } from 'date-fns'
import { afterEach, expect, test, vi } from 'vitest'
import { TestClient } from '../TestClient'

afterEach(() => vi.unstubAllEnvs())

test('SIZE=large gives one adviser 10,000 contacts and 1,000 activities a month, a manager 5,000 bookings, and all 50,000 rows of master data', {
  timeout: 120_000,
}, async () => {
  vi.stubEnv('SIZE', 'large')
  vi.resetModules()
  const { createDevServer } = await import('../DevServer')
  const server = await new TestClient(createDevServer()).start()
  await server.actAs('900101145678')
  const everything = { lastSyncDate: '1970-01-01 00:00:00', leadsCustomers: [], salesPersonId: null }
  const { leadsCustomers } = await server.ask('POST', 'php/tulmPlus/syncLeadsCustomers', everything)
  const sync = { lastSyncDate: null, leadActivities: [] }
  const { leadActivities } = await server.ask('POST', 'php/syncLeadActivities', sync)
  await server.actAs('850303142222')
  const { bookings } = await server.ask('POST', 'php/syncBookings', { bookings: null, lastSyncDate: null })
  const master = await server.ask('POST', 'php/syncMasterData', { lastSyncDate: null })
  server.stop()

  const countIds = (rows: Record<string, string>[], key: string) => new Set(rows.map((row) => row[key])).size
  expect(leadsCustomers.length).toBeGreaterThanOrEqual(10_000)
  expect(countIds(leadsCustomers, 'leadId')).toBe(leadsCustomers.length)
  for (const month of [-3, -2, -1, 0, 1].map((distance) => format(addMonths(new Date(), distance), 'yyyy-MM'))) {
    const dates = leadActivities.map(({ activityDate }: { activityDate: string }) => activityDate)
    expect(dates.filter((date: string) => date.startsWith(month)).length, month).toBeGreaterThanOrEqual(1000)
  }
  expect(bookings.length).toBeGreaterThanOrEqual(5000)
  const lists = Object.values(master).filter(Array.isArray)
  expect(lists.reduce((count, list) => count + list.length, 0)).toBeGreaterThanOrEqual(50_000)
  expect(countIds(master.postcodeMaps, 'postcode')).toBeGreaterThan(49_000)
})
