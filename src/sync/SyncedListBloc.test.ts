import { beforeEach, expect, test, vi } from 'vitest'
import { LeadActivityDBEnt, LeadCustomerDBEnt } from '../db/contacts'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import type { QELBusEventData } from '../qel/core/QELBusEvent'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import type { QELListBean } from '../qel/ui/QELListItemRepository'
import { SyncedListBloc } from './SyncedListBloc'
import { wasFilled } from './wasFilled'

vi.mock('./wasFilled', () => ({ wasFilled: vi.fn(() => false) }))

/** What the device has, and what the server has for it. Each letter is a row. */
let [stored, news] = ['', '']
let answer = (_: DataResult) => {}

/** A list that shows small letters only, beside a server that answers when the test says so. */
function createList() {
  const list = new SyncedListBloc({
    tables: [LeadCustomerDBEnt],
    news: ['NewBookingDraft'],
    read: async () => {
      const rows = [...stored]
      await new Promise((resolve) => setTimeout(resolve))
      return rows
    },
    choose: (rows) => rows.filter((row) => row === row.toLowerCase()).map((kind) => ({ kind }) as QELListBean),
    synchronise: () =>
      new Promise<DataResult>((resolve) => {
        answer = (result) => {
          if (result.success && news) {
            stored = news
            list.onSynced()
          }
          resolve(result)
        }
      }),
  })
  const shown = () => list.items.map(({ kind }) => kind).join('')
  return { list, shown }
}

beforeEach(() => {
  stored = 'aBc'
  news = 'aBcd'
  vi.mocked(wasFilled).mockReturnValue(false)
})

test('a list shows what the tables hold while the server is asked, and then its news', async () => {
  const { list, shown } = createList()
  await list.reload()
  expect([shown(), list.running]).toEqual(['ac', null])
  answer(succeeded())
  await vi.waitFor(() => expect(shown()).toBe('acd'))
  expect(list.running).toBeNull()
})

test.each([
  ['news', succeeded(), 'acd', true],
  ['no connection', failed('No internet connection found'), 'ac', false],
])('pulling a list down waits for the server, which has %s', async (_, result, expected, success) => {
  const { list, shown } = createList()
  await list.reload()
  const pulled = list.refresh()
  await new Promise((resolve) => setTimeout(resolve))
  expect([shown(), list.running]).toEqual(['ac', 'REFRESHING'])
  answer(result)
  expect(await pulled).toBe(success)
  expect([shown(), list.running]).toEqual([expected, null])
})

const synced = (...tables: AnyTable[]) =>
  ({ code: 'Synced', data: tables.map(({ entityName }) => entityName), source: '' }) as const

test.each<[string, QELBusEventData, string]>([
  ['the rows of its table', synced(LeadActivityDBEnt, LeadCustomerDBEnt), 'acd'],
  ['the rows of another table', synced(LeadActivityDBEnt), 'ac'],
  ['an event that its source names', { code: 'NewBookingDraft', data: null, source: '' }, 'acd'],
  ['another event', { code: 'DeleteBookingDraft', data: null, source: '' }, 'ac'],
])('a list hears the news: %s', async (_, event, expected) => {
  const { list, shown } = createList()
  await list.reload()
  stored = news
  list.hear(event)
  await new Promise((resolve) => setTimeout(resolve, 5))
  expect(shown()).toBe(expected)
})

test('an empty table is loading until the server has said that there is nothing', async () => {
  ;[stored, news] = ['', '']
  const { list } = createList()
  const loaded = list.reload()
  await new Promise((resolve) => setTimeout(resolve))
  expect([list.loaded, list.running]).toEqual([false, 'LOADING'])
  list.onSynced() // another of its tables has come first
  await new Promise((resolve) => setTimeout(resolve, 5))
  expect([list.loaded, list.running]).toEqual([false, 'LOADING'])
  answer(succeeded())
  await loaded
  expect([list.loaded, list.running, list.failure]).toEqual([true, null, null])
})

test('an empty table that the server could not fill says so', async () => {
  ;[stored, news] = ['', '']
  const { list } = createList()
  const loaded = list.reload()
  await new Promise((resolve) => setTimeout(resolve, 5))
  answer(failed('No internet connection found'))
  expect(await loaded).toBe(false)
  expect(list.failure).toBe('No internet connection found')
  list.onSynced() // another of its tables has come, and leaves it empty
  await new Promise((resolve) => setTimeout(resolve, 5))
  expect(list.failure).toBe('No internet connection found')
})

test('rows that the device never had are missing until the server gives them', async () => {
  const { list } = createList()
  await list.reload()
  expect(list.isIncomplete).toBe(false)
  answer(failed('No internet connection found'))
  await vi.waitFor(() => expect(list.isIncomplete).toBe(true))
  const pulled = list.refresh()
  answer(succeeded())
  await pulled
  expect(list.isIncomplete).toBe(false)
})

test('the rows of an empty list show, though those of another of its tables came while it was first read', async () => {
  stored = ''
  const { list, shown } = createList()
  list.reload()
  list.onSynced()
  await new Promise((resolve) => setTimeout(resolve, 5))
  expect(list.running).toBe('LOADING')
  answer(succeeded())
  await vi.waitFor(() => expect(shown()).toBe('acd'))
})

test('the first rows of an empty table show, though both the list and the news have them read', async () => {
  stored = ''
  const { list, shown } = createList()
  const loaded = list.reload()
  await vi.waitFor(() => expect(list.running).toBe('LOADING'))
  await new Promise((resolve) => setTimeout(resolve, 5))
  answer(succeeded())
  await loaded
  await vi.waitFor(() => expect(shown()).toBe('acd'))
})

test('an empty list shows what another question has brought, and does not wait for its own answer', async () => {
  stored = ''
  const { list, shown } = createList()
  list.reload()
  await new Promise((resolve) => setTimeout(resolve, 5))
  stored = news
  vi.mocked(wasFilled).mockReturnValue(true)
  list.hear(synced(LeadCustomerDBEnt))
  await vi.waitFor(() => expect([shown(), list.running]).toEqual(['acd', null]))
})

test.each([
  ['is loaded first', '', ''],
  ['is pulled down', 'aBc', 'ac'],
])('what the server brings shows, though other rows were wanted while the list %s', async (_, rows, meanwhile) => {
  stored = rows
  const { list, shown } = createList()
  if (rows) await list.reload()
  const loaded = rows ? list.refresh() : list.reload()
  await new Promise((resolve) => setTimeout(resolve, 5))
  list.readAgain()
  await new Promise((resolve) => setTimeout(resolve, 5))
  expect([shown(), list.running]).toEqual([meanwhile, rows ? null : 'LOADING'])
  answer(succeeded())
  await loaded
  await vi.waitFor(() => expect(shown()).toBe('acd'))
})
