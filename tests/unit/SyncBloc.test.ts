// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { CorporateLeadCustomerEnt } from '../../src/api/CorporateLeadCustomer'
import { FleetBookingRequestEnt } from '../../src/api/FleetBookingRequest'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadActivityEnt, LeadInterestEnt } from '../../src/api/leadHistory'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import type { User } from '../../src/api/User'
import { AppDatabase, database } from '../../src/db/AppDatabase'
import { BookingDBEnt, BookingDraftDBEnt } from '../../src/db/bookings'
import { EventDBEnt } from '../../src/db/calendar'
import {
  CorporateLeadCustomerDBEnt,
  LeadActivityDBEnt,
  LeadCustomerDBEnt,
  LeadInterestDBEnt,
} from '../../src/db/contacts'
import { DealerDBEnt, SADBEnt } from '../../src/db/dealers'
import { ConfigDBEnt } from '../../src/db/masterData'
import { AnnouncementDBEnt, GeneralNotificationDBEnt, MemoDBEnt } from '../../src/db/notifications'
import { ColorDBEnt, ModelGroupDBEnt, PriceTypeDBEnt, SpecGroupDBEnt, SpecValueDBEnt } from '../../src/db/vehicles'
import { openSQLite } from '../../src/device/SQLite'
import type { DataResult } from '../../src/qel/core/DataResult'
import { QELBusEvent, type QELBusEventData } from '../../src/qel/core/QELBusEvent'
import type { AnyMapper, RecordOf } from '../../src/qel/core/QELEnt'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import type { AnyTable } from '../../src/qel/database/QELDBEntityMapper'
import { equals } from '../../src/qel/database/QELDBQuery'
import { clearData, fetchLogin, isLoggedIn } from '../../src/session/AuthenticationBloc'
import { SYNCED } from '../../src/sync/announceRows'
import { clearAllRecords } from '../../src/sync/clearAllRecords'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { whileOpening } from '../../src/sync/synchronise'
import { wasFilled } from '../../src/sync/wasFilled'
import { getQuickProfile, saveLoggedInProfile } from '../../src/user/UserBloc'
import { ADVISER, MANAGER } from '../users'
import { ApiServer } from './ApiServer'
import { wireExample } from './wireExample'

// No test needs a server to catch up with itself.
vi.mock('../../src/qel/core/QELCodeUtil', async (actual) => ({ ...(await actual<object>()), wait: async () => {} }))
vi.mock('../../src/sync/unlessSlow', () => ({ unlessSlow: (answer: Promise<unknown>) => answer }))

const PASSWORD = 'Passw0rd'

let server: ApiServer
beforeAll(async () => {
  server = await ApiServer.start()
  QELBusEvent.build()
  await QELDatabase.build(AppDatabase)
})
afterAll(() => server.stop())
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 5, 14, 7, 9, 123) })
  await server.reset()
  await clearData()
  await fetchLogin(PASSWORD, ADVISER)
})
afterEach(() => vi.useRealTimers())

interface Group {
  readonly run: (options?: { clear?: boolean }) => Promise<DataResult>
  readonly path: string
  /** A list of the answer, the table that it fills, and the column that tells the rows apart. */
  readonly list: string
  readonly table: AnyTable
  readonly key: string
  readonly failed: string
  /** How the request asks for everything. */
  readonly everything: string | null
}

function group(
  call: string,
  run: Group['run'],
  [table, key]: [AnyTable, string],
  failed: string,
  everything: string | null = null,
): [string, Group] {
  const [path = '', list = ''] = call.split(' ')
  return [`${list} of ${path}`, { path, list, run, table, key, failed, everything }]
}

const { syncAllMasterData, syncModelSpecs } = SyncBloc
const FAILED = 'Failed to sync'
const CONTACTS = group(
  'tulmPlus/syncLeadsCustomers leadsCustomers',
  SyncBloc.syncLeadCustomers,
  [LeadCustomerDBEnt, 'leadId'],
  `${FAILED} lead customers`,
  '1970-01-01 00:00:00',
)
const [, contacts] = CONTACTS
const BOOKINGS = group(
  'syncBookings bookings',
  SyncBloc.syncNormalBooking,
  [BookingDBEnt, 'bookingId'],
  `${FAILED} bookings`,
)
const CHANGING = [
  group('syncMasterData colors', syncAllMasterData, [ColorDBEnt, 'id'], `${FAILED} all data`),
  group('syncMasterData priceTypes', syncAllMasterData, [PriceTypeDBEnt, 'priceListCode'], `${FAILED} all data`),
  CONTACTS,
  group(
    'CSM/syncCorporateProspect leadsCustomers',
    () => SyncBloc.syncCorporateCustomers(),
    [CorporateLeadCustomerDBEnt, 'leadId'],
    `${FAILED} corporate customers`,
  ),
  group(
    'syncLeadActivities corporateLeadActivities',
    () => SyncBloc.syncLeadActivities(),
    [LeadActivityDBEnt, 'leadActivityId'],
    `${FAILED} activities interest`,
  ),
  group(
    'syncLeadInterests leadInterests',
    () => SyncBloc.syncLeadInterests(),
    [LeadInterestDBEnt, 'leadInterestId'],
    `${FAILED} lead interest`,
  ),
  BOOKINGS,
  group(
    'syncNotifications announcements',
    SyncBloc.syncNotifications,
    [AnnouncementDBEnt, 'announcementId'],
    `${FAILED} notifications`,
  ),
  group('syncEvents events', SyncBloc.syncEvents, [EventDBEnt, 'campaignId'], `${FAILED} events`, 'null'),
]
/** Nobody can have these loaded anew. It happens when a table was changed by an update of the app. */
const UNASKED: AnyTable[] = [CorporateLeadCustomerDBEnt, LeadActivityDBEnt, LeadInterestDBEnt]

/** Those whose answers always hold everything. */
const WHOLE = [
  group('syncModelSpecs specValues', syncModelSpecs, [SpecValueDBEnt, 'specValueId'], `${FAILED} model specs`),
  group('syncModelSpecs specGroups', syncModelSpecs, [SpecGroupDBEnt, 'specGroupId'], `${FAILED} model specs`),
  group('syncSA saList', SyncBloc.syncSA, [SADBEnt, 'userId'], `${FAILED} SA`),
  group('dealers/subDealer subDealers', SyncBloc.syncDealer, [DealerDBEnt, 'subDealerCode'], `${FAILED} dealers`),
]

/** Has the next run answered with these rows; each letter is one. */
const answer = ({ path, list, key }: Group, ids: string | null, delay = 0) =>
  server.answers({
    path,
    delay,
    body: { success: true, message: 'OK', data: ids === null ? {} : { [list]: [...ids].map((id) => ({ [key]: id })) } },
  })

/** The letters of the rows that the table has. */
async function stored({ table, key }: Group): Promise<string> {
  const rows = (await database().getList(table)) ?? []
  return rows
    .map((row) => row[key])
    .sort()
    .join('')
}

async function lastAsked(): Promise<string | null | undefined> {
  const request = (await server.requests()).at(-1)
  return { ...(request?.body as { lastSyncDate?: string | null }), ...request?.query }.lastSyncDate
}

/** Makes the table refuse the row "x", as a full device would refuse any. */
async function refuseX({ table, key }: Group, work: () => Promise<void>) {
  const file = await openSQLite(AppDatabase.databaseName)
  await file.run(`CREATE TRIGGER full BEFORE INSERT ON ${table.entityName} WHEN NEW.${key} = 'x'
    BEGIN SELECT RAISE(ABORT, 'disk full'); END`)
  try {
    await work()
  } finally {
    await file.run('DROP TRIGGER full')
  }
}

/** The request has arrived; its answer comes later. */
const underWay = (path: string) =>
  vi.waitFor(async () => expect((await server.requests()).at(-1)).toMatchObject({ path }), { interval: 5 })

describe.each(CHANGING)('%s', (_, group) => {
  const { run, path, failed, everything } = group

  test('come whole at first, then only what has changed', async () => {
    await answer(group, 'ab', 50)
    const first = run()
    await underWay(path)
    vi.setSystemTime(new Date(2024, 2, 5, 14, 8)) // The server may have read its tables at any time in between.
    expect(await first).toMatchObject({ success: true })
    expect(await lastAsked()).toBe(everything)

    await answer(group, 'bc')
    expect(await run()).toMatchObject({ success: true })
    expect(await lastAsked()).toMatch(/^2024-03-05[T ]14:06:59/)
    expect(await stored(group)).toBe('abc')
  })

  test.each([
    ['fast', '2024-03-05 14:06:49', /^2024-03-05[T ]14:06:39/],
    ['slow', '2024-03-05 22:07:09', /^2024-03-05[T ]14:06:59/],
  ])('are all asked for by a device whose clock is %s', async (_, lastSyncDate, asked) => {
    await server.answers({
      path,
      body: { success: true, data: { [group.list]: [{ [group.key]: 'a' }], lastSyncDate } },
    })
    await run()
    expect(database().lastSync(group.table)?.askedAt).toBe(Date.now())
    await run()
    expect(await lastAsked()).toMatch(asked)
  })

  test('stay as they were when they cannot be saved, and come with the next run', async () => {
    await answer(group, 'ab')
    await run()
    vi.setSystemTime(new Date(2024, 2, 6))
    await refuseX(group, async () => {
      await answer(group, 'cx')
      expect(await run()).toMatchObject({ success: false, message: failed })
    })
    expect(await stored(group)).toBe('ab')
    await answer(group, 'c')
    await run()
    expect(await lastAsked()).toMatch(/^2024-03-05[T ]14:06:59/)
  })

  test('are still wanted after an answer that lacks them or makes no sense, a refusal, and a broken connection', async () => {
    await server.answers({ path, body: { success: true, message: 'OK' } })
    expect(await run()).toMatchObject({ success: true })
    await server.answers({ path, body: { success: true, data: { [group.list]: { 1: { [group.key]: 'a' } } } } })
    expect(await run()).toMatchObject({ success: false, message: failed })
    await server.answers({ path, body: { success: false, message: 'Not today' } })
    expect(await run()).toMatchObject({ success: false, message: 'Not today' })
    await server.answers({ path, status: 500, body: { success: true, message: 'OK', data: { [group.list]: [] } } })
    expect(await run()).toMatchObject({ success: false, message: 'Oops, seems like something went wrong' })
    await server.answers({ path, status: 0 })
    expect(await run()).toMatchObject({ success: false, message: 'The connection to the server failed' })
    await answer(group, '')
    await run()
    expect(await lastAsked()).toBe(everything)
  })

  test('all come with the next answer when the first one had none', async () => {
    for (const [ids, asked] of [
      ['', everything],
      ['ab', everything],
      ['', expect.stringMatching(/^2024-03-05[T ]14:06:59/)],
    ] as const) {
      await answer(group, ids)
      await run()
      expect([await lastAsked(), wasFilled(group.table)]).toEqual([asked, true])
    }
    expect(await stored(group)).toBe('ab')
  })

  test('of a user who has left are dropped', async () => {
    await answer(group, 'ab', 50)
    const late = Promise.all([run(), run()])
    await underWay(path)
    expect(await clearAllRecords()).toBe(true)
    await late
    expect(await stored(group)).toBe('')
    await answer(group, 'c')
    await run()
    expect(await lastAsked()).toBe(everything)
  })
})

test.each([...CHANGING, ...WHOLE])('%s are known to be none once the server has said so', async (_, group) => {
  await server.answers({ path: group.path, status: 500 })
  await group.run()
  expect(wasFilled(group.table)).toBe(false)
  await answer(group, '')
  await group.run()
  expect(wasFilled(group.table)).toBe(true)
})

describe.each([...CHANGING, ...WHOLE])('%s, loaded anew,', (_, group) => {
  const { run, table, failed } = group
  async function reload() {
    if (UNASKED.includes(table)) await QELSharedPref.get().remove(`${table.entityName}_lastSync`)
    return run({ clear: true })
  }

  test('take the place of those that were there', async () => {
    // A customer may be looking at them, and forms cannot do without.
    const isNeverEmpty = ['syncModelSpecs', 'syncMasterData'].includes(group.path)
    for (const [ids, then] of [
      ['ab', 'ab'],
      ['bc', 'bc'],
      [null, 'bc'],
      ['', isNeverEmpty ? 'bc' : ''],
    ] as const) {
      await answer(group, ids)
      expect(await reload()).toMatchObject({ success: true })
      expect(await stored(group)).toBe(then)
    }
  })

  test('leave the old ones when they cannot be saved, and never double', async () => {
    await answer(group, 'ab')
    await reload()
    await refuseX(group, async () => {
      await answer(group, 'cx')
      expect(await reload()).toMatchObject({ success: false, message: failed })
    })
    expect(await stored(group)).toBe('ab')

    await answer(group, 'abc')
    await answer(group, 'abc')
    await Promise.all([reload(), reload()])
    expect(await stored(group)).toBe('abc')
  })
})

/** New records, each of which has a letter as its id. */
function entered<M extends AnyMapper>(mapper: M, key: string, ids: string): RecordOf<M>[] {
  return [...ids].map((id) => mapper.newInstance({ [key]: id }) as RecordOf<M>)
}
const people = (ids: string) => ({ newLeads: entered(LeadCustomerEnt, 'leadId', ids) })
const bookings = (ids: string) => entered(NormalBookingRequestEnt, 'bookingId', ids)
const fleet = (ids: string) => FleetBookingRequestEnt.newInstance({ fleetId: 'fleet', modals: bookings(ids) })

const SENT: [what: string, path: string, list: string, send: (ids: string) => Promise<DataResult>][] = [
  ['people', 'tulmPlus/syncLeadsCustomers', 'leadsCustomers', (ids) => SyncBloc.syncLeadCustomers(people(ids))],
  [
    'companies',
    'CSM/syncCorporateProspect',
    'leadsCustomers',
    (ids) => SyncBloc.syncCorporateCustomers({ newLeads: entered(CorporateLeadCustomerEnt, 'leadId', ids) }),
  ],
  [
    'activities',
    'syncLeadActivities',
    'leadActivities',
    (ids) => SyncBloc.syncLeadActivities({ newActivities: entered(LeadActivityEnt, 'leadActivityId', ids) }),
  ],
  [
    'interests',
    'syncLeadInterests',
    'leadInterests',
    (ids) => SyncBloc.syncLeadInterests({ newInterests: entered(LeadInterestEnt, 'leadInterestId', ids) }),
  ],
  ['bookings', 'syncBookings', 'bookings', (ids) => SyncBloc.syncNormalBooking({ newBookings: bookings(ids) })],
  ['cars of a fleet', 'syncBookings', 'bookings', (ids) => SyncBloc.syncFleetBooking({ newBookings: [fleet(ids)] })],
]

describe.each(SENT)('%s that are sent', (_, path, list, send) => {
  const [, group] = CHANGING.find(([, each]) => each.path === path) ?? CONTACTS

  test.each<[first: string | null, second: string | null, isKept: boolean]>([
    ['xy', '', true],
    ['', 'xy', true],
    [null, 'xy', true],
    ['x', 'y', true],
    ['x', 'x', false],
    [null, null, false],
  ])('and come back as %j and then as %j are kept: %s', async (first, second, isKept) => {
    await answer(group, 'a')
    await group.run()
    vi.setSystemTime(new Date(2024, 2, 6, 9))
    await server.clearRequests()
    for (const ids of [first, second]) await answer(group, ids)
    expect(await send('xy')).toMatchObject(
      isKept ? { success: true } : { success: false, message: 'The server has not kept this. Please try again.' },
    )
    const [sending, ...others] = (await server.requests()).map(({ body }) => body as Record<string, unknown>)
    expect(sending?.lastSyncDate).toMatch(/14:07:09$/)
    const looking = { lastSyncDate: expect.stringMatching(/14:06:59$/), [list]: list === 'bookings' ? null : [] }
    expect(others).toEqual(first === 'xy' ? [] : [{ ...sending, ...looking }])
    expect(await stored(group)).toBe(`a${isKept ? 'xy' : (first ?? '')}`)

    // What is missing may still come, and so may what others changed just after the answer before.
    await group.run()
    expect(await lastAsked()).toMatch(/14:06:59$/)
  })

  test('before all others have come wait for none of them, and are still there afterwards', async () => {
    await answer(group, 'ab', 1000)
    const load = group.run()
    await underWay(path)
    vi.setSystemTime(new Date(2024, 2, 5, 14, 8))
    await answer(group, 'x')
    expect(await Promise.race([load.then(() => 'waits'), send('x')])).toMatchObject({ success: true })
    expect(await lastAsked()).toMatch(/^2024-03-04[T ]14:08:00/)
    expect([await stored(group), wasFilled(group.table)]).toEqual(['x', false])
    await answer(group, 'x')
    await load
    expect(await lastAsked()).toMatch(/^2024-03-05[T ]14:06:59/)
    expect(await stored(group)).toBe('abx')
  })
})

type Wire = Record<string, string>

const CHANGED: [what: string, path: string, list: string, before: Wire, change: Wire, send: (row: Wire) => unknown][] =
  [
    [
      'a rejected booking',
      'syncBookings',
      'bookings',
      {
        bookingId: 'x',
        bookingNo: 'BK1',
        bookingStatus: 'TULM_SM_REJECTED',
        paymentMode: 'both',
        bookingFee: '500.00',
      },
      { bookingStatus: 'TULM_WAIT' },
      // What the office writes is not sent.
      ({ bookingNo, ...row }) => SyncBloc.syncNormalBooking({ newBookings: [NormalBookingRequestEnt.toEntity(row)] }),
    ],
    [
      'a car of a rejected fleet',
      'syncBookings',
      'bookings',
      { bookingId: 'x', fleetId: 'fleet', bookingStatus: 'TULM_SM_REJECTED' },
      { bookingStatus: 'TULM_WAIT' },
      ({ fleetId, ...row }) =>
        SyncBloc.syncFleetBooking({
          newBookings: [FleetBookingRequestEnt.newInstance({ modals: [NormalBookingRequestEnt.toEntity(row)] })],
        }),
    ],
  ]

test.each(CHANGED)('%s has not arrived while the server names it as it was', async (...changed) => {
  const [, path, list, stored, change, send] = changed
  const before = { ...stored, modifiedDate: '2024-03-04 10:00:00' }
  const after = { ...before, ...change }
  const name = (row: Wire) => server.answers({ path, body: { success: true, data: { [list]: [row] } } })
  await name(before)
  await CHANGING.find(([, group]) => group.path === path)?.[1].run()

  const sent = { ...after, modifiedDate: '2024-03-05 14:07:09' }
  for (const answers of [[before, before], [before, after], [after]]) {
    for (const row of answers) await name(row)
    expect(await send(sent)).toMatchObject({ success: answers.includes(after) })
  }
  // The same once more, as after a lost answer: some servers see no change in it.
  await name(after)
  expect(await send(sent)).toMatchObject({ success: true })
})

describe('what the user enters', () => {
  test('has arrived when the answer names it, be it in capitals and in a list that cannot be read', async () => {
    await server.answers({
      path: contacts.path,
      body: { success: true, data: { leadsCustomers: { 1: { leadId: 'X' } } } },
    })
    expect(await SyncBloc.syncLeadCustomers(people('x'))).toMatchObject({ success: true })
  })

  test('is not looked for any more once the user has left', async () => {
    await answer(contacts, '', 1000)
    const sending = SyncBloc.syncLeadCustomers(people('x'))
    await underWay(contacts.path)
    await server.clearRequests()
    await clearAllRecords()
    expect(await sending).toMatchObject({ success: false })
    expect(await server.requests()).toEqual([])
  })

  test('has arrived when the server says so, whatever becomes of its answer', async () => {
    const salesPersonId = getQuickProfile()?.userId
    const newLeads = [LeadCustomerEnt.newInstance({ leadId: 'x', firstName: 'Aminah', salesPersonId })]
    await refuseX(contacts, async () => {
      expect(await SyncBloc.syncLeadCustomers({ newLeads })).toMatchObject({ success: true })
    })
    expect(await server.data('contacts')).toContainEqual(expect.objectContaining({ leadId: 'x', firstName: 'Aminah' }))
    expect(await stored(contacts)).toBe('')
    await SyncBloc.syncLeadCustomers()
    expect(await database().getOne(LeadCustomerDBEnt, equals('leadId', 'x'))).toMatchObject({ firstName: 'Aminah' })
  })

  test('is asked for again when the answer that should bring it makes no sense', async () => {
    await server.answers({ path: contacts.path, body: { success: true, data: { leadsCustomers: 'all of them' } } })
    await answer(contacts, 'x')
    const newLeads = [LeadCustomerEnt.newInstance({ leadId: 'x' })]
    expect(await SyncBloc.syncLeadCustomers({ newLeads })).toMatchObject({ success: true })
    expect((await server.requests()).at(-1)?.body).toMatchObject({ leadsCustomers: [] })
    expect(await stored(contacts)).toBe('x')
  })

  test.each<[string, AnyMapper, AnyTable, (lead: RecordOf<AnyMapper>) => Promise<DataResult>]>([
    [
      'contacts',
      LeadCustomerEnt,
      LeadCustomerDBEnt,
      (lead) => SyncBloc.syncLeadCustomers({ newLeads: [lead] as never }),
    ],
    [
      'companies',
      CorporateLeadCustomerEnt,
      CorporateLeadCustomerDBEnt,
      (lead) => SyncBloc.syncCorporateCustomers({ newLeads: [lead] as never }),
    ],
  ])('of %s is all still there when the stored row is sent again', async (name, record, table, upload) => {
    // Nobody sells the models that it names.
    const example = { ...wireExample(record), salesPersonId: getQuickProfile()?.userId, evStatus: false }
    await server.setData(name, [example]) // who gave it to the adviser is not the device's to say
    await upload(record.toEntity(example))
    const row = await database().getOne(table, equals('leadId', 'leadId of José 陈'))
    const { createdDate, modifiedDate, ...sentAgain } = record.toJson(record.newInstance(row ?? {}))
    expect(example).toMatchObject(sentAgain)
    expect(Object.values(sentAgain)).not.toContain(null)
  })
})

test('what is asked for during a clearing starts from nothing', async () => {
  await answer(contacts, 'ab')
  await contacts.run()
  await answer(contacts, 'c')
  await Promise.all([clearAllRecords(), contacts.run()])
  expect(await lastAsked()).toBe(contacts.everything)
  expect(await stored(contacts)).toBe('c')
})

test('everything is loaded anew once a wrong clock has been put back', async () => {
  await answer(contacts, 'ab')
  await contacts.run()
  vi.setSystemTime(new Date(2024, 2, 4))
  await answer(contacts, 'bc')
  await contacts.run()
  expect(await lastAsked()).toBe(contacts.everything)
  expect(await stored(contacts)).toBe('bc')
})

test('a zone that lies an hour behind is no wrong clock', async () => {
  await answer(contacts, 'ab')
  await contacts.run()
  vi.stubEnv('TZ', 'Asia/Bangkok')
  await contacts.run()
  vi.unstubAllEnvs()
  expect(await lastAsked()).toBe('2024-03-05 14:06:59')
})

test('a server that only repeats the time that it was asked from is not asked for more and more', async () => {
  for (const [minute, lastSyncDate] of [
    [7, '0001-01-01 00:00:00'],
    [8, '2024-03-05 14:06:59'],
    [9, null],
  ] as const) {
    vi.setSystemTime(new Date(2024, 2, 5, 14, minute, 9))
    const data = { leadsCustomers: [{ leadId: 'a' }], lastSyncDate }
    await server.answers({ path: contacts.path, body: { success: true, data } })
    await contacts.run()
  }
  expect(await lastAsked()).toBe('2024-03-05 14:07:59')
})

test('a list that makes no sense keeps no other back, and is still wanted', async () => {
  const bring = (colors: unknown, priceTypes: unknown) =>
    server.answers({ path: 'syncMasterData', body: { success: true, data: { colors, priceTypes } } })
  const known = async () => (await database().getList(ColorDBEnt))?.map(({ id }) => id)
  const broken = { 1: { priceListCode: 'x' } }
  await bring([{ id: 'a' }], broken)
  expect(await syncAllMasterData()).toMatchObject({ success: false, message: 'Failed to sync all data' })
  expect([await known(), wasFilled(ColorDBEnt), wasFilled(PriceTypeDBEnt)]).toEqual([['a'], true, false])

  await bring([{ id: 'b' }], [{ priceListCode: 'y' }])
  await syncAllMasterData()
  expect(await lastAsked()).toBeNull()
  vi.setSystemTime(new Date(2024, 2, 6))
  await bring([{ id: 'c' }], broken)
  expect(await syncAllMasterData({ clear: true })).toMatchObject({ success: false })
  expect(await known()).toEqual(['c'])
  expect(await database().getList(PriceTypeDBEnt)).toMatchObject([{ priceListCode: 'y' }])
  await syncAllMasterData()
  expect(await lastAsked()).toBe('2024-03-05T14:06:59')
})

test('what is entered during a long load is still there after it', async () => {
  await answer(contacts, 'ab', 1000)
  const load = contacts.run({ clear: true })
  await underWay(contacts.path)
  vi.setSystemTime(new Date(2024, 2, 5, 14, 8))
  await answer(contacts, 'c')
  await SyncBloc.syncLeadCustomers(people('c'))
  expect(await stored(contacts)).toBe('c')
  await answer(contacts, 'c')
  await load
  expect(await lastAsked()).toBe('2024-03-05 14:06:59')
  expect(await stored(contacts)).toBe('abc')
})

const deleteB = () =>
  SyncBloc.syncLeadCustomers({ newLeads: [LeadCustomerEnt.newInstance({ leadId: 'b', status: '0' })] })
const statusOfB = async ({ table, key }: Group) => (await database().getOne(table, equals(key, 'b')))?.status

test.each<[string, Group, remove: () => Promise<DataResult>, answered: string]>([
  ['deleted contact', contacts, deleteB, ''],
  ['car taken out of a fleet', BOOKINGS[1], () => SyncBloc.syncFleetBooking({ newBookings: [fleet('a')] }), 'a'],
])('a %s during a long load stays away, though the server names it no more', async (_, group, remove, answered) => {
  const all = { [group.list]: ['a', 'b'].map((id) => ({ [group.key]: id, fleetId: 'fleet', status: '1' })) }
  const load = async (delay = 0) => {
    await server.answers({ path: group.path, delay, body: { success: true, data: all } })
    return group.run({ clear: true })
  }
  await load()
  const second = load(500)
  await underWay(group.path)
  for (const ids of [answered, '']) await answer(group, ids)
  expect(await remove()).toMatchObject({ success: true })
  await second
  expect(await statusOfB(group)).toBe('0')
})

test('what was deleted goes at once, also when the answer makes no sense', async () => {
  await answer(contacts, 'ab')
  await contacts.run()
  const leadsCustomers = { 1: { leadId: 'b', status: '0' } }
  await server.answers({ path: contacts.path, body: { success: true, data: { leadsCustomers } } })
  await answer(contacts, '')
  expect(await deleteB()).toMatchObject({ success: true })
  expect(await statusOfB(contacts)).toBe('0')
})

test('a long load is completed with what was changed meanwhile, or leaves the rows as they were', async () => {
  await answer(contacts, 'a')
  await contacts.run()
  await answer(contacts, 'ab', 500)
  const load = contacts.run({ clear: true })
  await underWay(contacts.path)
  vi.setSystemTime(new Date(2024, 2, 5, 14, 8))
  await answer(contacts, 'c')
  await contacts.run()
  await server.answers({ path: contacts.path, status: 500, times: 2 })
  // Who is about to change a contact must not do so in an old row.
  expect(await load).toMatchObject({ success: false })
  expect(await stored(contacts)).toBe('ac')

  await answer(contacts, 'ab', 500)
  const second = contacts.run({ clear: true })
  await underWay(contacts.path)
  await answer(contacts, 'd')
  await contacts.run()
  await server.answers({ path: contacts.path, status: 500 })
  await answer(contacts, 'cd')
  expect(await second).toMatchObject({ success: true })
  expect(await lastAsked()).toBe('2024-03-05 14:07:50')
  expect(await stored(contacts)).toBe('abcd')
})

test('all bookings are loaded one at a time, and once: who asks meanwhile waits, and gets what has changed', async () => {
  await server.answers({ path: 'syncBookings', status: 500 })
  const { syncNormalBooking, syncFleetBooking } = SyncBloc
  const asked = [syncNormalBooking(), syncFleetBooking(), syncNormalBooking({ clear: true }), syncNormalBooking()]
  expect((await Promise.all(asked)).map(({ success }) => success)).toEqual([false, true, true, true])
  const times = (await server.requests()).flatMap(({ path, body }) =>
    path === 'syncBookings' ? [(body as { lastSyncDate: string | null }).lastSyncDate] : [],
  )
  expect(times).toEqual([null, null, '2024-03-05T14:06:59', '2024-03-05T14:06:59'])
})

test('however many wait for all bookings, they hear after a second failure', async () => {
  await server.answers({ path: 'syncBookings', status: 500, times: 2 })
  const asked = [1, 2, 3, 4].map(() => SyncBloc.syncNormalBooking())
  expect((await Promise.all(asked)).map(({ success }) => success)).toEqual([false, false, false, false])
})

test('where there was nothing yet, no question waits for one that got stuck', async () => {
  await answer(contacts, '')
  await contacts.run()
  await answer(contacts, '', 1000)
  const stuck = contacts.run().then(() => 'stuck')
  await underWay(contacts.path)
  expect(await Promise.race([stuck, contacts.run().then(() => 'next')])).toBe('next')
  await stuck
})

test('an answer that was overtaken brings back nothing old', async () => {
  const named = (firstName: string, delay = 0) =>
    server.answers({
      path: contacts.path,
      delay,
      body: { success: true, data: { leadsCustomers: [{ leadId: 'a', firstName }] } },
    })
  await answer(contacts, 'b')
  await contacts.run()
  await named('old', 1000)
  const slow = contacts.run()
  await underWay(contacts.path)
  vi.setSystemTime(new Date(2024, 2, 5, 14, 8))
  await named('new')
  await contacts.run()
  await answer(contacts, '')
  await slow
  expect(await database().getOne(LeadCustomerDBEnt, equals('leadId', 'a'))).toMatchObject({ firstName: 'new' })
})

test('screens hear which tables have got rows', async () => {
  const heard: unknown[] = []
  const listener = { onBusEventReceived: ({ code, data }: QELBusEventData) => heard.push([code, data]) }
  QELBusEvent.get().listen(listener)
  for (const ids of ['a', '', 'b']) {
    await answer(contacts, ids)
    await contacts.run()
  }
  // The server need not name what was deleted.
  for (const _ of ['first', 'second']) await answer(contacts, '')
  await SyncBloc.syncLeadCustomers({ newLeads: [LeadCustomerEnt.newInstance({ leadId: 'b', status: '0' })] })
  QELBusEvent.get().dispose(listener)
  expect(heard).toEqual([['LeadCustomer'], [], ['LeadCustomer'], ['LeadCustomer']].map((tables) => [SYNCED, tables]))
})

test.each([
  ['CSM/syncCorporateProspect', '2024-03-05 14:06:59'],
  ['syncLeadActivities', '2024-03-05 14:06:59'],
  ['syncLeadInterests', '2024-03-05 23:59:50'],
])('after an answer of %s without rows the next one starts from %s', async (wanted, time) => {
  const [, group] = CHANGING.find(([, { path }]) => path === wanted) ?? CONTACTS
  await answer(group, 'a')
  await group.run()
  vi.setSystemTime(new Date(2024, 2, 6))
  await answer(group, '')
  await group.run()
  await group.run()
  expect(await lastAsked()).toBe(time)
})

test("another adviser's contacts come whole, beside the user's own", async () => {
  await answer(contacts, 'ab')
  await contacts.run()
  vi.setSystemTime(new Date(2024, 2, 6))
  for (const [salesPersonId, ids] of [
    ['first', 'cd'],
    ['second', 'e'],
  ] as const) {
    await answer(contacts, ids)
    expect(await SyncBloc.syncLeadCustomers({ salesPersonId })).toMatchObject({ success: true })
    expect((await server.requests()).at(-1)?.body).toMatchObject({ lastSyncDate: contacts.everything, salesPersonId })
  }
  expect(await stored(contacts)).toBe('abcde')
  await contacts.run()
  expect(await lastAsked()).toBe('2024-03-05 14:06:59')
})

test.each(['userId', 'icNumber'] as const)(
  "a manager who asks by %s has an adviser's contacts of today",
  async (id) => {
    await fetchLogin(PASSWORD, MANAGER)
    await SyncBloc.syncSA()
    const [one, other] = (await database().getList(SADBEnt)) ?? []
    const load = () => SyncBloc.syncLeadCustomers({ salesPersonId: one?.[id] })
    const loaded = () => database().getList(LeadCustomerDBEnt, { where: equals('salesPersonId', one?.userId) })
    await load()
    const [taken, ...kept] = (await loaded()) ?? []
    expect(kept).not.toEqual([])

    const all = await server.data<{ leadId: string }>('contacts')
    const move = (row: { leadId: string }) =>
      row.leadId === taken?.leadId ? { ...row, salesPersonId: other?.userId } : row
    await server.setData('contacts', all.map(move))
    await load()
    expect(await loaded()).toEqual(kept)
  },
)

test('the first contact ever goes when the server has it no more', async () => {
  for (const ids of ['', 'x']) await answer(contacts, ids)
  await contacts.run()
  await SyncBloc.syncLeadCustomers(people('x'))
  expect(await stored(contacts)).toBe('x')
  await answer(contacts, '')
  await contacts.run()
  expect(await stored(contacts)).toBe('')
})

test("another adviser's contacts stay with a user who has none, or no more", async () => {
  const owned = (leadId: string, salesPersonId: string) =>
    server.answers({
      path: contacts.path,
      body: { success: true, data: { leadsCustomers: [{ leadId, salesPersonId }] } },
    })
  await answer(contacts, '')
  await contacts.run()
  await owned('a', 'first')
  await SyncBloc.syncLeadCustomers({ salesPersonId: 'first' })
  await owned('x', 'own')
  await SyncBloc.syncLeadCustomers(people('x'))
  expect(await stored(contacts)).toBe('ax')
  await answer(contacts, '')
  await contacts.run()
  expect(await stored(contacts)).toBe('a')
})

test.each([
  [200, 'ab'],
  [500, 'b'],
])("another adviser's contacts that come late, and then with status %i, take nothing new", async (status, then) => {
  await answer(contacts, '')
  await contacts.run()
  const owned = (ids: string, delay = 0) => {
    const leadsCustomers = [...ids].map((leadId) => ({ leadId, salesPersonId: 'first' }))
    return server.answers({ path: contacts.path, delay, body: { success: true, data: { leadsCustomers } } })
  }
  await owned('a', 1000)
  const slow = SyncBloc.syncLeadCustomers({ salesPersonId: 'first' })
  await underWay(contacts.path)
  await owned('b')
  await contacts.run()
  if (status === 200) await owned('ab')
  else await server.answers({ path: contacts.path, status })
  expect(await slow).toMatchObject({ success: status === 200 })
  expect(await stored(contacts)).toBe(then)
})

test("an adviser's contacts that come after a colleague's are not loaded twice", async () => {
  const load = (salesPersonId: string) => SyncBloc.syncLeadCustomers({ salesPersonId })
  const owned = (leadId: string, salesPersonId: string, delay = 0) =>
    server.answers({
      path: contacts.path,
      delay,
      body: { success: true, data: { leadsCustomers: [{ leadId, salesPersonId }] } },
    })
  await owned('a', 'first', 500)
  const slow = load('first')
  await underWay(contacts.path)
  await owned('b', 'second')
  await load('second')
  const asked = (await server.requests()).length
  await slow
  expect(await stored(contacts)).toBe('ab')
  expect(await server.requests()).toHaveLength(asked)
})

test('entries of pick-lists are known by their list and id, and those without are left out', async () => {
  const configs = async (...rows: [type: string | null, id: string, value: string][]) => {
    const entries = rows.map(([type, id, value]) => ({ type, id, value }))
    await server.answers({ path: 'syncMasterData', body: { success: true, data: { configs: entries } } })
    expect(await syncAllMasterData()).toMatchObject({ success: true })
  }
  await configs(['race', '1', 'old'], ['race', '2', 'stays'], ['gender', '1', 'stays'], [null, '1', 'lost'])
  await configs(['race', '1', 'new'], ['race', '', 'lost'])
  const rows = await database().getList(ConfigDBEnt)
  expect(rows?.map(({ type, id, value }) => `${type} ${id} ${value}`).sort()).toEqual([
    'gender 1 stays',
    'race 1 new',
    'race 2 stays',
  ])
})

test('a model is electric as long as one of its offered variants is', async () => {
  const user = getQuickProfile() as User
  await saveLoggedInProfile({ ...user, dealerCode: 'own dealer' })
  const variant = (modelTypeCode: string, modelGroupId: string, evStatus: boolean, others = {}) => ({
    modelTypeCode,
    modelGroupId,
    evStatus,
    status: '1',
    showStatus: '1',
    allDealers: '1',
    ...others,
  })
  const electric = async (data: object) => {
    await server.answers({ path: 'syncMasterData', body: { success: true, data } })
    await syncAllMasterData()
    const groups = await database().getList(ModelGroupDBEnt, { where: equals('evStatus', true) })
    return groups?.map(({ modelGroupId }) => modelGroupId)
  }
  const modelGroups = ['both', 'petrol', 'past', 'hidden', 'elsewhere', 'own'].map((modelGroupId) => ({ modelGroupId }))
  const modelTypes = [
    variant('1', 'both', false),
    variant('2', 'both', true),
    variant('3', 'petrol', false),
    variant('4', 'past', true, { status: '0' }),
    variant('5', 'hidden', true, { showStatus: '0' }),
    variant('6', 'elsewhere', true, { allDealers: '0', dealerInvolved: [user.profile?.dealerCode] }),
    variant('7', 'own', true, { allDealers: '0', dealerInvolved: ['own dealer'] }),
  ]
  expect(await electric({ modelGroups, modelTypes })).toEqual(['both', 'own'])
  expect(await electric({ modelGroups })).toEqual(['both', 'own'])
  const changed = [variant('2', 'both', true, { status: '0' }), variant('3', 'petrol', true)]
  expect(await electric({ modelTypes: changed })).toEqual(['petrol', 'own'])
})

describe('notifications', () => {
  const notify = async (memos: string, announcements: string) => {
    const data = {
      memos: [...memos].map((memoId) => ({ memoId, isRead: true })),
      announcements: [...announcements].map((announcementId) => ({ announcementId })),
    }
    await server.answers({ path: 'syncNotifications', body: { success: true, data } })
    await SyncBloc.syncNotifications()
  }

  test('are new when they come after the first load, until they are read', async () => {
    await notify('a', 'a')
    expect(await SyncBloc.getTotalNewNotifications()).toBe(0)
    await notify('abc', 'b')
    expect(await SyncBloc.getTotalNewNotifications()).toBe(3)
    await database().updatePartial(MemoDBEnt, { isRead: true }, equals('memoId', 'b'))
    await notify('bc', 'ab')
    expect(await SyncBloc.getTotalNewNotifications()).toBe(2)
  })

  test('are new also when they are the first ones', async () => {
    await notify('', '')
    const memos = [
      { memoId: 'old', modifiedDate: '2024-03-05 14:07:08.000000' },
      { memoId: 'new', modifiedDate: '2024-03-05 14:07:10.000000' },
    ]
    await server.answers({ path: 'syncNotifications', body: { success: true, data: { memos } } })
    await SyncBloc.syncNotifications()
    expect(await database().getList(MemoDBEnt, { where: equals('isRead', false) })).toMatchObject([{ memoId: 'new' }])
  })

  test('pushed while the app is open are kept, whatever they hold', async () => {
    const data = { type: 3, header: 'Hello', extra: { id: 7 } }
    for (let i = 0; i < 2; i++) expect(await SyncBloc.syncGeneralNotification({ data })).toBe(true)
    const kept = { type: '3', header: 'Hello', body: '', extra: '{"id":7}', isRead: false }
    expect(await database().getList(GeneralNotificationDBEnt)).toMatchObject([kept, kept])
    await notify('', '')
    expect(await SyncBloc.getTotalNewNotifications()).toBe(2)
  })
})

describe('the next user', () => {
  const draft = BookingDraftDBEnt.newInstance({ bookingId: 'draft' })
  const hasDraft = async () => (await database().getOne(BookingDraftDBEnt)) !== null

  test('finds nothing of the one before', async () => {
    await database().save(BookingDraftDBEnt, draft)
    await QELSharedPref.get().save('profileImage', 'photo')
    await SyncBloc.syncDealer()

    await fetchLogin(PASSWORD, ADVISER)
    expect(await hasDraft()).toBe(true)
    await fetchLogin(PASSWORD, MANAGER)
    expect(await hasDraft()).toBe(false)
    expect(await database().getList(DealerDBEnt)).toEqual([])
    expect(QELSharedPref.get().getString('profileImage')).toBe('')
  })

  test('is not let in while anything of the one before is left', async () => {
    await database().save(BookingDraftDBEnt, draft)
    const file = await openSQLite(AppDatabase.databaseName)
    await file.run(`CREATE TRIGGER stuck BEFORE DELETE ON BookingDraftDB BEGIN SELECT RAISE(ABORT, 'no'); END`)
    expect(await fetchLogin(PASSWORD, MANAGER)).toMatchObject({
      success: false,
      message: "The previous user's data could not be removed. Please try again.",
    })
    expect(await isLoggedIn()).toBe(false)
    await file.run('DROP TRIGGER stuck')
    expect(await fetchLogin(PASSWORD, MANAGER)).toMatchObject({ success: true })
    expect(await hasDraft()).toBe(false)
  })
})

test('what opens together asks once, and everybody else always', async () => {
  const asked = async () => (await server.requests()).filter(({ path }) => path === 'syncBookings').length
  const open = () => whileOpening(SyncBloc.syncNormalBooking)
  await server.answers({ path: 'syncBookings', status: 500 })
  expect(await open()).toMatchObject({ success: false })
  expect(await Promise.all([open(), open()])).toMatchObject([{ success: true }, { success: true }])
  expect(await asked()).toBe(2)
  await SyncBloc.syncNormalBooking()
  await open()
  expect(await asked()).toBe(3)
  vi.setSystemTime(Date.now() + 6000)
  await open()
  expect(await asked()).toBe(4)
  await clearData()
  await fetchLogin(PASSWORD, MANAGER)
  await open()
  expect(await asked()).toBe(5)
})

test('what was just saved says nothing of all others to what opens', async () => {
  await server.answers({ path: contacts.path, status: 500 })
  await contacts.run()
  await answer(contacts, 'x')
  await SyncBloc.syncLeadCustomers(people('x'))
  await answer(contacts, 'ab')
  await whileOpening(contacts.run)
  expect(await stored(contacts)).toBe('ab')
})
