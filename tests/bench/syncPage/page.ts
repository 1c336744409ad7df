import { AppDatabase, database } from '../../../src/db/AppDatabase'
import { QELBusEvent } from '../../../src/qel/core/QELBusEvent'
import { BuildType, loadConfigs } from '../../../src/qel/core/QELGlobalConfig'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { fetchLogin } from '../../../src/session/AuthenticationBloc'
import { clearAllRecords } from '../../../src/sync/clearAllRecords'
import { SyncBloc } from '../../../src/sync/SyncBloc'
import { getQuickProfile } from '../../../src/user/UserBloc'
import { type BareCall, bare, time } from '../bare'

const everything = { lastSyncDate: null }
const allContacts = { lastSyncDate: '1970-01-01 00:00:00', leadsCustomers: [], salesPersonId: null }

/** What the app does after the first sign-in of an adviser. */
async function synchronise() {
  const { syncAllMasterData, syncModelSpecs, syncSA, syncLeadCustomers } = SyncBloc
  const results = await Promise.all([syncAllMasterData(), syncModelSpecs(), syncSA(), syncLeadCustomers()])
  const failed = results.find(({ success }) => !success)
  if (failed) throw new Error(failed.message ?? '')
}

async function download(method: string, path: string, body?: unknown): Promise<string> {
  const key = getQuickProfile()?.token ?? ''
  const answer = await fetch(`/api/php/${path}`, {
    method,
    body: JSON.stringify(body),
    headers: { 'X-SessionKey': key, 'Content-Type': 'application/json' },
  })
  return answer.text()
}

/** The same answers and the same rows, without anything between. Answers the longest time of decoding. */
async function synchroniseBare(): Promise<number> {
  let parse = 0
  for (const text of [
    await download('POST', 'syncMasterData', everything),
    await download('POST', 'syncModelSpecs', null),
    await download('GET', 'syncSA'),
    await download('POST', 'tulmPlus/syncLeadsCustomers', allContacts),
  ]) {
    const start = performance.now()
    if (!JSON.parse(text).success) throw new Error('The server refused')
    parse = Math.max(parse, performance.now() - start)
  }
  for (const table of tables) await bare(table)
  return parse
}

/** The longest time in which the page could not draw while the work was done. */
async function longestStill(work: () => Promise<unknown>): Promise<number> {
  let longest = 0
  let last = performance.now()
  let isOver = false
  const tick = () => {
    const now = performance.now()
    longest = Math.max(longest, now - last)
    last = now
    if (!isOver) requestAnimationFrame(tick)
  }
  requestAnimationFrame(tick)
  await work()
  isOver = true
  return longest
}

const tables: BareCall[] = []

async function signIn(username: string) {
  QELBusEvent.build()
  await QELSharedPref.build()
  await loadConfigs(BuildType.DEV)
  await QELDatabase.build(AppDatabase)
  const login = await fetchLogin('Passw0rd', username)
  if (!login.success) throw new Error(login.message ?? '')
}

/** Notes the rows that the app makes of the answers. */
async function prepareBare() {
  await synchronise()
  for (const table of AppDatabase.entities) {
    const found = (await database().getList(table)) ?? []
    const columns = table.columns.map((name) => `${name} TEXT${table.column(name).primaryKey ? ' PRIMARY KEY' : ''}`)
    await bare({ sql: `CREATE TABLE ${table.entityName} (${columns})` })
    if (found.length) tables.push({ table: table.entityName, rows: found.map((row) => table.toRow(row)) })
  }
}

export interface Times {
  readonly app: number
  readonly bare: number
  /** The longest time without a frame. */
  readonly still: number
  /** What decoding the largest answer alone takes. */
  readonly parse: number
}

async function measure(): Promise<Times> {
  await clearAllRecords()
  let [app, parse] = [0, 0]
  const still = await longestStill(async () => {
    app = await time(synchronise)
  })
  const bare = await time(async () => {
    parse = await synchroniseBare()
  })
  return { app, bare, still, parse }
}

Object.assign(window, { signIn, synchronise, prepareBare, measure })
