import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BadRequest } from './BadRequest'
import { SyncedCollection } from './SyncedCollection'
import { TIME } from './times'

interface Contact {
  id: string
  name: string | null
  number: string | null
  modifiedDate: string | null
}

const contact = (id: string, name: string | null, more: Partial<Contact> = {}): Contact => ({
  id,
  name,
  number: null,
  modifiedDate: null,
  ...more,
})

const makeSample = () => [
  contact('a', 'Aina', { number: 'C1', modifiedDate: '2026-03-01 09:00:00' }),
  contact('b', 'Badrul', { number: 'C2', modifiedDate: '2026-03-02 09:00:00' }),
]

let contacts: SyncedCollection<Contact>

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 4, 5, 10, 0, 0), toFake: ['Date'] })
  contacts = new SyncedCollection('id', { time: TIME, makeSample })
})

afterEach(() => {
  vi.useRealTimers()
})

test('an upload replaces rows whole, but for what the server gives, and dates them by its own clock', () => {
  const sent = [contact('b', null, { number: 'made up', modifiedDate: '1999-01-01 00:00:00' }), contact('c', 'Chong')]

  const stored = contacts.upload(sent, (row, before) => ({ ...row, number: before?.number ?? 'C3' }))

  const modifiedDate = '2026-05-05 10:00:00'
  expect(stored).toEqual([
    contact('b', null, { number: 'C2', modifiedDate }),
    contact('c', 'Chong', { number: 'C3', modifiedDate }),
  ])
  expect(contacts.rows).toEqual([makeSample()[0], ...stored])
  expect(contacts.changedSince('2026-05-05 10:00:00')).toEqual(stored)
  expect(contacts.changedSince('2026-05-05 10:00:01')).toEqual([])
})

test.each([[null], [{}], [[{ name: 'without an id' }]], [[contact('x', '1'), contact('x', '2')]]])(
  'an upload of %j is refused and changes nothing',
  (sent) => {
    expect(() => contacts.upload(sent)).toThrow(BadRequest)
    expect(contacts.rows).toEqual(makeSample())
  },
)

test('a row that comes back after it was taken away counts as deleted no longer', () => {
  contacts.replace(makeSample().slice(1))
  expect(contacts.changedSince('2026-05-05 00:00:00')).toMatchObject([{ id: 'a', status: '0' }])

  contacts.upload([contact('a', 'Aina')])
  expect(contacts.changedSince('2026-05-05 00:00:00')).toMatchObject([{ id: 'a', name: 'Aina' }])
})

test('rows put in by hand keep the time they name, and new ones are news whatever they name', () => {
  const [a, b] = makeSample() as [Contact, Contact]
  const old = contact('old', 'Osman', { modifiedDate: '2020-01-01 00:00:00' })

  expect(contacts.replace([{ ...a, modifiedDate: '2026-04-01 08:00:00' }, { ...b, name: 'Badri' }, old])).toBeNull()

  expect(contacts.changedSince('2026-05-05 10:00:00')).toEqual([
    { ...b, name: 'Badri', modifiedDate: '2026-05-05 10:00:00' },
    old,
  ])
  expect(contacts.changedSince('2026-04-01 08:00:00')).toHaveLength(3)
})
