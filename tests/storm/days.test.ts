// @vitest-environment jsdom
import { format } from 'date-fns'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { type Random, random } from '../../server/data/random'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadActivityEnt } from '../../src/api/leadHistory'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import { holdSessionKey } from '../../src/api/SessionKey'
import { changePerson } from '../../src/contacts/contactChanges'
import { AppDatabase, database } from '../../src/db/AppDatabase'
import { BookingDBEnt } from '../../src/db/bookings'
import { LeadActivityDBEnt, LeadCustomerDBEnt } from '../../src/db/contacts'
import { MemoDBEnt } from '../../src/db/notifications'
import { sendHttp } from '../../src/device/HttpClient'
import { QELBusEvent } from '../../src/qel/core/QELBusEvent'
import { wait } from '../../src/qel/core/QELCodeUtil'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import type { AnyTable } from '../../src/qel/database/QELDBEntityMapper'
import { clearAllRecords } from '../../src/sync/clearAllRecords'
import { dropLateAnswers } from '../../src/sync/conversation'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ADVISERS, DayServer, LISTS, type ListName, MANAGER, NAMES, type Row } from './DayServer'

vi.mock('../../src/device/HttpClient')
vi.mock('../../src/qel/core/QELGlobalConfig', () => ({ configField: () => null, appConfig: () => ({}) }))

/** On the clock, in milliseconds. */
const DAY = 15 * 60_000
const USERS = [...ADVISERS, MANAGER]

const PHONE = {
  leadsCustomers: { table: LeadCustomerDBEnt, ask: SyncBloc.syncLeadCustomers },
  leadActivities: { table: LeadActivityDBEnt, ask: () => SyncBloc.syncLeadActivities() },
  bookings: { table: BookingDBEnt, ask: SyncBloc.syncNormalBooking },
  memos: { table: MemoDBEnt, ask: SyncBloc.syncNotifications },
}
/** What "Sync Settings" offers. */
const RELOADS = [SyncBloc.syncLeadCustomers, SyncBloc.syncNormalBooking, SyncBloc.syncNotifications]

beforeAll(async () => {
  vi.spyOn(console, 'info').mockReturnValue() // The log would take longer than the days.
  QELBusEvent.build()
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
})
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: new Date(2024, 2, 5, 9) })
})

// A failure tells its seed. `SEED=… npm run storm` lives through that day again, and writes down what was asked and
// answered. `DAYS=…` takes more or fewer of them.
const { SEED, DAYS } = process.env
const seeds = SEED ? [SEED] : Array.from({ length: Number(DAYS) }, () => `${Math.random()}`.slice(2, 10))
test.each(seeds)('phone and server agree after the day with the seed %s', async (seed) => {
  let isOver = false
  const day = live(seed).finally(() => {
    isOver = true
  })
  while (!isOver) {
    await new Promise(setImmediate) // Everybody does what can be done by now.
    vi.advanceTimersToNextTimer()
  }
  expect(await day).toEqual([])
})

const FIELDS = [...NAMES, ...Object.values(LISTS).flatMap(({ id, texts }) => [id, ...texts])]
/** Writes down what matters of a request or an answer, if only one day is lived through. */
function tell(...what: unknown[]) {
  if (!SEED) return
  const fields = [...FIELDS, 'data', 'message', 'lastSyncDate', 'salesPersonId', 'status']
  console.log(format(new Date(), 'HH:mm:ss'), ...what.map((each) => JSON.stringify(each, fields)))
}

/** Answers what is wrong in the end. */
async function live(seed: string): Promise<string[]> {
  const faults: string[] = []
  const server = new DayServer()
  const [office, person, line] = [random(`office ${seed}`), random(`person ${seed}`), random(`line ${seed}`)]
  const evening = Date.now() + DAY
  const isDay = () => Date.now() < evening
  let user = ''
  let changes = 0
  /** The user's last change. */
  let own = 0
  let requests = 0

  vi.mocked(sendHttp).mockImplementation(async ({ url, headers, body }) => {
    const name = NAMES.find((each) => url.endsWith(LISTS[each].path)) as ListName
    const question = JSON.parse(`${body}`)
    const number = ++requests
    tell(number, user, name, question)
    const travel = async () => {
      await wait(line.int(50, 1500))
      if (!isDay() || line.chance(0.9)) return
      tell(number, 'fails')
      throw new Error('The connection to the server failed')
    }
    await travel()
    const sent: Row[] = question[name] ?? []
    const undone = sent.flatMap((row) => findUndone(name, row))
    const json = server.answer(headers['X-SessionKey'] ?? '', name, question, sent)
    if (json.success) faults.push(...undone)
    const isFull = (question.lastSyncDate ?? '1970') < '1971'
    if (isFull && isDay()) await wait(line.int(5000, 20_000))
    await travel()
    tell(number, json)
    return { status: 200, text: '', json }
  })

  /** A row goes up whole. What was written before the user began to change it must still be in it. */
  function findUndone(name: ListName, sent: Row) {
    const id = sent[LISTS[name].id]
    const stored = server.list(name).find(id)
    return LISTS[name].texts.flatMap((text) => {
      const [before, after] = [Number(stored?.[text]), Number(sent[text])]
      const isUndone = before < own && after < before
      return isUndone ? [`Change ${own} has put the ${text} of ${id} back from ${before} to ${after}`] : []
    })
  }

  function workAtOffice() {
    const name = office.pick(NAMES)
    const list = server.list(name)
    const text = { [office.pick(LISTS[name].texts)]: `${++changes}` }
    const fresh = { [LISTS[name].id]: `${name} ${changes}`, status: '1', salesPersonId: office.pick(USERS) }
    const row = list.rows.length > 0 && office.chance(0.7) ? office.pick(list.rows) : fresh
    const fates: Row[] = [...Array(8).fill({}), { status: '0' }, { salesPersonId: office.pick(USERS) }]
    list.save({ ...row, ...text, ...office.pick(fates) })
  }

  async function signIn(next: string) {
    dropLateAnswers()
    if (next !== user) await clearAllRecords()
    user = next
    holdSessionKey(user)
    for (const name of NAMES) PHONE[name].ask()
  }

  async function changeContact() {
    const rows = (await database().getList(LeadCustomerDBEnt)) ?? []
    const there = rows.filter(({ status }) => status === '1')
    if (!there.length) return
    own = ++changes
    const text = { [person.pick(LISTS.leadsCustomers.texts)]: `${own}` }
    await changePerson(`${person.pick(there).leadId}`, (newest) => ({ ...newest, ...text }))
  }

  async function enter() {
    own = ++changes
    const id = `new ${own}`
    const row = { leadId: id, leadActivityId: id, bookingId: id, status: '1' }
    const save = person.pick([
      () => SyncBloc.syncLeadCustomers({ newLeads: [LeadCustomerEnt.newInstance(row)] }),
      () => SyncBloc.syncLeadActivities({ newActivities: [LeadActivityEnt.newInstance(row)] }),
      () => SyncBloc.syncNormalBooking({ newBookings: [NormalBookingRequestEnt.newInstance(row)] }),
    ])
    let isSaved = false
    while (!isSaved && isDay()) {
      const start = Date.now()
      isSaved = (await save()).success
      const seconds = Math.round((Date.now() - start) / 1000)
      // Some short answers may be needed, but not all of a list.
      if (seconds > 15) faults.push(`Saving ${id} took ${seconds} seconds`)
    }
  }

  const actions: [weight: number, act: () => unknown][] = [
    [16, () => void PHONE[person.pick(NAMES)].ask()],
    [8, () => void person.pick(RELOADS)({ clear: true })],
    [2, () => void (user === MANAGER && SyncBloc.syncLeadCustomers({ salesPersonId: person.pick(ADVISERS) }))],
    [16, changeContact],
    [6, enter],
    [1, () => signIn(person.pick([user, ...USERS]))],
  ]
  const lots = actions.flatMap(([weight, act]) => Array<typeof act>(weight).fill(act))

  async function repeat(act: () => unknown, chance: Random) {
    while (isDay()) {
      await act()
      await wait(chance.int(0, chance.chance(0.1) ? 40_000 : 3000))
    }
  }

  for (let row = 0; row < 30; row++) workAtOffice()
  await signIn(person.pick(USERS))
  await Promise.all([repeat(workAtOffice, office), repeat(() => person.pick(lots)(), person)])
  await wait(60_000) // Whatever is under way ends.

  for (const name of NAMES) {
    const { success, message } = await PHONE[name].ask()
    if (!success) faults.push(`${name}: ${message}`)
    const phone = textsOf(name, (await database().getList(PHONE[name].table as AnyTable)) as Row[])
    const there = textsOf(name, server.rowsFor(user, name))
    for (const id of new Set([...phone.keys(), ...there.keys()])) {
      const [found, wanted] = [phone.get(id) ?? 'nothing', there.get(id) ?? 'nothing']
      if (found !== wanted) faults.push(`Of ${id} the phone has ${found}, and the server ${wanted}`)
    }
  }
  return faults
}

/** What the rows say, but for those that were deleted, which may stay. */
function textsOf(name: ListName, rows: Row[]) {
  const { id, texts } = LISTS[name]
  const describe = (row: Row) => texts.map((text) => `${text} ${row[text] ?? 'none'}`).join(', ')
  return new Map(rows.filter(({ status }) => status !== '0').map((row) => [row[id], describe(row)]))
}
