import { AppDatabase, database } from '../../../src/db/AppDatabase'
import { type BookingDraftDB, BookingDraftDBEnt } from '../../../src/db/bookings'
import { openSQLite } from '../../../src/device/SQLite'
import { STRING } from '../../../src/qel/core/QELEnt'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { table } from '../../../src/qel/database/QELDBEntityMapper'
import { draftExample } from '../../unit/draftExample'

/** Which edition of each draft there is. */
export type Editions = Record<string, number>

declare global {
  interface Window {
    /** The test's own: what it hears of must never be lost. */
    saved(id: string, edition: number): Promise<void>
  }
}

const DRAFTS = 8

// Every other version of the app has a column more: it adds the column, and the next one copies all drafts.
const version = Number(new URLSearchParams(location.search).get('version'))
const LongerDraftEnt = table('BookingDraftDB', { ...BookingDraftDBEnt.fields, remarks: STRING })
const entities = AppDatabase.entities.map((entity) =>
  entity === BookingDraftDBEnt && version % 2 ? LongerDraftEnt : entity,
)

let isMigrating = () => {}
const migrating = new Promise<void>((resolve) => {
  isMigrating = resolve
})

async function open() {
  await QELSharedPref.build()
  return QELDatabase.build({ ...AppDatabase, entities }, async (name) => {
    const file = await openSQLite(name)
    isMigrating()
    return file
  })
}
const opened = open()

async function readAll(): Promise<Editions> {
  const { message } = await opened
  const drafts = await database().getList(BookingDraftDBEnt)
  if (!drafts) throw new Error(`The drafts cannot be read: ${message}`)
  return Object.fromEntries(drafts.map(editionOf))
}

function editionOf(draft: BookingDraftDB): [id: string, edition: number] {
  const [id, edition] = [`${draft.bookingId}`, Number(draft.bookingNo)]
  const text = (draft: BookingDraftDB) => JSON.stringify(BookingDraftDBEnt.toJson(draft))
  if (text(draft) !== text(draftExample(id, edition))) throw new Error(`${id} is damaged`)
  return [id, edition]
}

/** Saves one draft after the other, without an end. */
async function save(): Promise<void> {
  let last: Promise<unknown> | undefined
  for (let edition = version * 1000; ; edition++) {
    const id = `draft ${edition % DRAFTS}`
    const draft = draftExample(id, edition) // made while the one before is written
    await last
    last = database()
      .save(BookingDraftDBEnt, draft)
      .then((success) => (success ? window.saved(id, edition) : undefined))
  }
}

Object.assign(window, { migrating, opened: opened.then(() => {}), stored: readAll(), save })
