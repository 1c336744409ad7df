import { DATE, DOUBLE, INTEGER, type QELEntField, STRING } from '../../../src/qel/core/QELEnt'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { key, table } from '../../../src/qel/database/QELDBEntityMapper'
import { bare, time } from '../bare'

// As many columns as a contact has, of the same kinds: nearly all texts, some dates, a few numbers.
const fields: Record<string, QELEntField> = { leadId: key(STRING) }
for (let i = 1; i <= 68; i++) fields[`text${i}`] = STRING
for (let i = 1; i <= 8; i++) fields[`date${i}`] = DATE
for (let i = 1; i <= 4; i++) fields[`number${i}`] = i % 2 ? INTEGER : DOUBLE
const ContactEnt = table('Contact', fields)

const WORDS = ['Aminah binti Yusof', '1', 'Kuala Lumpur', '', 'aminah.yusof@example.com', 'ACTIVE', '+60 12-345 6789']
const contacts = Array.from({ length: 10_000 }, (_, row) => {
  const contact = ContactEnt.newInstance({ leadId: `contact-${row}` })
  ContactEnt.columns.forEach((name, column) => {
    if (name.startsWith('text') && column % 3) contact[name] = WORDS[(row + column) % WORDS.length]
    if (name.startsWith('date')) contact[name] = new Date(2024, row % 12, column % 28, row % 24, column % 60, row % 60)
    if (name.startsWith('number')) contact[name] = column % 2 ? row : row * 1.25
  })
  return contact
})
/** The same rows as SQLite holds them. */
const rows = contacts.map((contact) => ContactEnt.toRow(contact))

export interface Times {
  readonly save: number
  readonly bareSave: number
  readonly read: number
  readonly bareRead: number
}

/** One run of each kind. Both databases are empty before they are filled. */
async function measure(): Promise<Times> {
  const database = QELDatabase.get('bench.db')
  await database.clear(ContactEnt)
  await bare({ sql: 'DELETE FROM Contact' })
  const times = {
    save: await time(() => database.saveList(ContactEnt, contacts)),
    bareSave: await time(() => bare({ table: 'Contact', rows })),
    read: await time(async () => expectAll(await database.getList(ContactEnt))),
    bareRead: await time(async () => expectAll(await bare({ sql: 'SELECT * FROM Contact' }))),
  }
  return times
}

function expectAll(found: unknown[] | null) {
  if (found?.length !== contacts.length) throw new Error(`${found?.length} rows came back`)
}

function definition(name: string): string {
  if (name === 'leadId') return `${name} TEXT PRIMARY KEY`
  return `${name} ${name.startsWith('number') ? (/[13]$/.test(name) ? 'INTEGER' : 'REAL') : 'TEXT'}`
}

async function start() {
  await QELSharedPref.build()
  const opened = await QELDatabase.build({ databaseName: 'bench.db', entities: [ContactEnt] })
  if (!opened.success) throw new Error(opened.message ?? '')
  await bare({ sql: `CREATE TABLE Contact (${ContactEnt.columns.map(definition)})` })
}

Object.assign(window, { ready: start(), measure })
