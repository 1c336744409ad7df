import { beforeEach, describe, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { openSQLite } from '../../device/SQLite'
import type { OpenSQLite } from '../../device/SQLiteFile'
import { QELBusEvent } from '../core/QELBusEvent'
import { wait } from '../core/QELCodeUtil'
import { BOOLEAN, DATE, DOUBLE, INTEGER, LIST_STRING, type RecordOf, STRING } from '../core/QELEnt'
import { QELSharedPref } from '../core/QELSharedPref'
import { QELDatabase } from './QELDatabase'
import { key, table } from './QELDBEntityMapper'
import {
  and,
  atLeast,
  atMost,
  type Condition,
  equals,
  isNotNull,
  isNull,
  lessThan,
  like,
  moreThan,
  notEqual,
  oneOf,
  or,
} from './QELDBQuery'

const LeadEnt = table('Lead', {
  id: key(STRING),
  name: STRING,
  status: STRING,
  visits: INTEGER,
  budget: DOUBLE,
  vip: BOOLEAN,
  seenAt: DATE,
  models: LIST_STRING,
})
const NoteEnt = table('Note', { text: STRING })

const model = { databaseName: 'test.db', entities: [LeadEnt, NoteEnt] }
let database: QELDatabase
let logged: string[]

beforeEach(async () => {
  logged = []
  vi.spyOn(console, 'info').mockImplementation((text) => logged.push(text))
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(model)
  database = QELDatabase.get('test.db')
  await database.transaction((rows) => {
    rows.clear(LeadEnt)
    rows.clear(NoteEnt)
  })
})

const lead = (id: string, values: Partial<RecordOf<typeof LeadEnt>> = {}) => LeadEnt.newInstance({ id, ...values })
const ids = (leads: readonly { id: string | null }[] | null) => leads?.map(({ id }) => id).join('')

describe('rows', () => {
  test('come back as they were saved, whatever they hold', async () => {
    const leads = [
      lead('1'),
      lead('2', {
        name: `O'Brien "Bob"\\ 100%\n\u0000 é 中文 😀`.repeat(20),
        status: '',
        visits: 2 ** 40,
        budget: 0.1 + 0.2,
        vip: false,
        seenAt: new Date(2024, 1, 29, 23, 59, 58),
        models: ['X50', "it's"],
      }),
      lead('3', { name: '007', visits: -1, budget: 5, vip: true, models: [] }),
    ]
    expect(await database.saveList(LeadEnt, leads)).toBe(true)
    expect(await database.getList(LeadEnt, { orderBy: 'id' })).toEqual(leads)
  })

  test('replace the one with their key, and add to a table without key', async () => {
    await database.save(LeadEnt, lead('1', { name: 'old', status: 'HOT' }))
    await database.save(LeadEnt, lead('1', { name: 'new' }))
    expect(await database.getList(LeadEnt)).toEqual([lead('1', { name: 'new' })])

    const note = NoteEnt.newInstance({ text: 'twice' })
    await database.saveList(NoteEnt, [note, note])
    expect(await database.getList(NoteEnt)).toEqual([note, note])
  })

  test('change and go where the condition says', async () => {
    await database.saveList(LeadEnt, [lead('1', { name: 'a' }), lead('2', { name: 'b' }), lead('3', { name: 'c' })])
    const seenAt = new Date(2025, 0, 1)
    expect(await database.updatePartial(LeadEnt, { name: null, vip: true, seenAt }, equals('id', '2'))).toBe(true)
    expect(await database.delete(LeadEnt, equals('id', '3'))).toBe(true)
    expect(await database.getList(LeadEnt, { orderBy: 'id' })).toEqual([
      lead('1', { name: 'a' }),
      lead('2', { vip: true, seenAt }),
    ])
  })
})

describe('a query', () => {
  beforeEach(() =>
    database.saveList(LeadEnt, [
      lead('a', { name: 'Ali 100%', status: 'HOT', visits: 1, vip: true, seenAt: new Date(2024, 0, 1) }),
      lead('b', { name: 'alias', status: 'HOT', visits: 2, vip: false, seenAt: new Date(2024, 5, 1) }),
      lead('c', { name: 'x_y', status: 'WARM', visits: 10 }),
      lead('d', { name: `'; DROP TABLE Lead; --`, status: '7' }),
    ]),
  )

  test.each<[string, Condition<'id' | 'name' | 'status' | 'visits' | 'vip' | 'seenAt'>, string]>([
    ['equals', equals('status', 'HOT'), 'ab'],
    ['equals a boolean', equals('vip', false), 'b'],
    ['equals nothing', equals('vip', null), ''],
    ['equals a text with quotes', equals('name', `'; DROP TABLE Lead; --`), 'd'],
    ['unlike', notEqual('status', 'HOT'), 'cd'],
    ['numbers, not texts', moreThan('visits', 2), 'c'],
    ['at least', atLeast('visits', 2), 'bc'],
    ['less', lessThan('visits', 2), 'a'],
    ['at most', atMost('visits', 2), 'ab'],
    ['dates', lessThan('seenAt', new Date(2024, 2, 1)), 'a'],
    ['null', isNull('visits'), 'd'],
    ['not null', isNotNull('vip'), 'ab'],
    ['like, in any letter case', like('name', 'ALI'), 'ab'],
    ['like a percent sign', like('name', '%'), 'a'],
    ['like an underscore', like('name', '_'), 'c'],
    ['one of thousands', oneOf('id', ['a', "d'", ...Array.from({ length: 50_000 }, (_, i) => `${i}`), 'c']), 'ac'],
    ['one of some numbers', oneOf('visits', [2, 10]), 'bc'],
    ['a text by its number', equals('status', 7), 'd'],
    ['a text by one of some numbers', oneOf('status', [7, 8]), 'd'],
    ['a number by one of some texts', oneOf('visits', ['2', '10']), 'bc'],
    ['one of none', oneOf('id', []), ''],
    ['nested groups', and(equals('status', 'HOT'), or(equals('id', 'b'), equals('id', 'c'))), 'b'],
    ['parts left out', and(equals('status', 'HOT'), null, false), 'ab'],
    ['all parts left out', and(null), 'abcd'],
    ['no alternatives', or(), ''],
  ])('finds rows: %s', async (_, where, found) => {
    expect(ids(await database.getList(LeadEnt, { where, orderBy: 'id' }))).toBe(found)
  })

  test('orders, groups and limits', async () => {
    expect(ids(await database.getList(LeadEnt, { orderBy: 'visits', order: 'DESC' }))).toBe('cbad')
    expect(ids(await database.getList(LeadEnt, { orderBy: 'id', order: 'DESC', limit: 2 }))).toBe('dc')
    expect((await database.getList(LeadEnt, { groupBy: 'status' }))?.map(({ status }) => status)).toEqual([
      '7',
      'HOT',
      'WARM',
    ])
    expect(await database.getOne(LeadEnt, equals('status', 'HOT'), 'name')).toMatchObject({ id: 'a' })
    expect(await database.getOne(LeadEnt, equals('status', 'NONE'))).toBeNull()
  })

  test('takes column names of the table only', async () => {
    const forged = 'id; DROP TABLE Lead' as 'id'
    expect(await database.getList(LeadEnt, { where: equals(forged, 'a') })).toBeNull()
    expect(await database.getList(LeadEnt, { orderBy: forged })).toBeNull()
    expect(await database.getList(LeadEnt, { groupBy: forged })).toBeNull()
    expect(await database.updatePartial(LeadEnt, { [forged]: '1' }, equals('id', 'a'))).toBe(false)
    expect(await database.getList(LeadEnt)).toHaveLength(4)
  })
})

describe('a transaction', () => {
  test('empties and refills tables, or leaves them as they were', async () => {
    await database.saveList(LeadEnt, [lead('old')])
    const refill = (id: string, extra: () => unknown) =>
      database.transaction((rows) => {
        rows.clear(LeadEnt)
        rows.saveList(LeadEnt, [lead(id)])
        return extra()
      })

    const unstorable = { text: {} } as unknown as RecordOf<typeof NoteEnt>
    const failures = [
      () => Promise.reject(new Error('no')),
      () => {
        throw new Error('no')
      },
    ]
    for (const fail of failures) expect(await refill('lost', fail)).toBe(false)
    expect(
      await database.transaction((rows) => {
        rows.clear(LeadEnt)
        rows.save(NoteEnt, unstorable) // not awaited
        rows.save(LeadEnt, lead('lost'))
      }),
    ).toBe(false)
    expect(ids(await database.getList(LeadEnt))).toBe('old')

    expect(await refill('new', () => {})).toBe(true)
    expect(ids(await database.getList(LeadEnt))).toBe('new')
  })

  test('reads what it wrote, and keeps the operations of others out', async () => {
    await database.save(LeadEnt, lead('1', { visits: 0 }))
    const visit = () =>
      database.transaction(async (rows) => {
        const found = await rows.getOne(LeadEnt, equals('id', '1'))
        await wait(0)
        await rows.save(LeadEnt, lead('1', { visits: (found?.visits ?? 0) + 1 }))
      })
    const outside = database.transaction(async (rows) => {
      await rows.save(LeadEnt, lead('2'))
      throw new Error('undo')
    })
    const [, between] = await Promise.all([outside, database.getList(LeadEnt), visit(), visit(), visit()])
    expect(ids(between)).toBe('1')
    expect(await database.getOne(LeadEnt)).toMatchObject({ visits: 3 })
  })

  test('that waits for the database itself is ended', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'performance'] })
    const stuck = database.transaction(() => database.save(LeadEnt, lead('1')))
    await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1))
    vi.advanceTimersByTime(20_000)
    vi.useRealTimers()
    expect(await stuck).toBe(false)
    expect(await database.getList(LeadEnt)).toHaveLength(1)
  })
})

test('a table knows up to when it has the changes of the server', async () => {
  const lastSync = { askedAt: 5123, changesUpTo: '2024-03-05 14:07:09' }
  const refill = (extra: () => unknown) =>
    database.transaction((rows) => {
      rows.clear(LeadEnt)
      rows.saveList(LeadEnt, [lead('1')])
      rows.synced(LeadEnt, lastSync)
      return extra()
    })

  await refill(() => Promise.reject(new Error('no')))
  expect(database.lastSync(LeadEnt)).toBeNull()
  await refill(() => {})
  expect(database.lastSync(LeadEnt)).toEqual(lastSync)

  await database.saveList(LeadEnt, [lead('2')])
  await database.transaction((rows) => {
    rows.clear(LeadEnt)
    throw new Error('no')
  })
  expect(database.lastSync(LeadEnt)).toEqual(lastSync)
  await database.clear(LeadEnt)
  expect(database.lastSync(LeadEnt)).toBeNull()
})

test('the server gets its own time back, also from a phone that was taken to another zone', async () => {
  const changesUpTo = '2024-03-05 14:07:09'
  await database.transaction((rows) => rows.synced(LeadEnt, { askedAt: 1, changesUpTo }))
  vi.stubEnv('TZ', new Date().getTimezoneOffset() === -540 ? 'UTC' : 'Asia/Tokyo')
  expect(database.lastSync(LeadEnt)?.changesUpTo).toBe(changesUpTo)
  vi.unstubAllEnvs()
})

test('a database that cannot be opened answers at once, and may be opened again', async () => {
  const failed = await QELDatabase.build(model, () => Promise.reject(new Error('disk full')))
  expect(failed).toMatchObject({ success: false, message: 'The data on this device cannot be opened.' })
  expect(logged.join()).toContain('disk full')
  expect(await QELDatabase.get('test.db').getList(LeadEnt)).toBeNull()
  expect(await QELDatabase.get('test.db').save(LeadEnt, lead('1'))).toBe(false)

  const again = QELDatabase.build(model)
  const early = QELDatabase.get('test.db').save(LeadEnt, lead('1')) // waits for the opening
  expect(await again).toMatchObject({ success: true })
  expect(await early).toBe(true)
})

test('a full device is told, and what did not fit is not half there', async () => {
  const heard = vi.fn()
  QELBusEvent.build().listen({ onBusEventReceived: ({ code }) => heard(code) })
  const full: OpenSQLite = async () => {
    const file = await openSQLite('full.db')
    await file.run('PRAGMA max_page_count = 20')
    return file
  }
  const { data: small } = await QELDatabase.build({ ...model, databaseName: 'full.db' }, full)
  const leads = Array.from({ length: 50 }, (_, at) => lead(`${at}`, { name: 'x'.repeat(20_000) }))
  expect(await small?.saveList(LeadEnt, leads)).toBe(false)
  expect(heard.mock.calls).toEqual([['Device Full']])
  expect(await small?.getList(LeadEnt)).toEqual([])
  expect(await small?.save(LeadEnt, lead('1'))).toBe(true)

  const { message } = await QELDatabase.build(model, () => Promise.reject(new Error('full (code 13)')))
  expect(message).toContain('This phone is full.')
})

test('a row is not held up by thousands of others that are being read, while a change waits for all of them', async () => {
  const leads = Array.from({ length: 3000 }, (_, id) => lead(`${id}`))
  await database.saveList(LeadEnt, leads)
  const ended: string[] = []
  const count = async () => ended.push(`${(await database.getList(LeadEnt))?.length} rows`)
  const readOne = async () => ended.push(`row ${(await database.getOne(LeadEnt, equals('id', '7')))?.id}`)
  const change = async () => ended.push(`changed: ${await database.clear(LeadEnt)}`)
  await Promise.all([count(), readOne(), change(), count()])
  expect(ended).toEqual(['row 7', '3000 rows', 'changed: true', '0 rows'])
})

test('the log tells no values', async () => {
  const secret = 'S1234567A'
  await database.save(LeadEnt, lead(secret, { name: secret }))
  await database.getList(LeadEnt, { where: equals('id', secret) })
  await database.updatePartial(LeadEnt, { name: secret }, oneOf('id', [secret]))
  await database.save(LeadEnt, { id: secret, budget: secret } as unknown as RecordOf<typeof LeadEnt>)
  await database.getOne(LeadEnt, equals('id', secret))
  expect(logged.join()).toContain('Lead')
  expect(logged.join()).not.toContain(secret)
})
