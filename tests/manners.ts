// Servers that are honest in other ways than the development server, and one that is not.

// biome-ignore lint/suspicious/noExplicitAny: whatever comes over the wire
export type Json = any

export interface Call {
  /** Relative to the API's base. */
  readonly path: string
  readonly method: string
  readonly body: Json
  /** The development server's answer to this body, or to another one. */
  readonly ask: (body?: Json) => Promise<Json>
}

/** Answers a call in its own manner. */
export type Manner = (call: Call) => Promise<Json>

/** What is sent in which list, and known by which id. */
const SYNCED: Record<string, [list: string, id: string]> = {
  'tulmPlus/syncLeadsCustomers': ['leadsCustomers', 'leadId'],
  'CSM/syncCorporateProspect': ['leadsCustomers', 'leadId'],
  syncLeadActivities: ['leadActivities', 'leadActivityId'],
  syncLeadInterests: ['leadInterests', 'leadInterestId'],
  syncBookings: ['bookings', 'bookingId'],
}

interface Sync extends Call {
  readonly id: string
  readonly sent: Json[]
  /** As the server's records write times. */
  readonly since: string
  /** The call without what was sent. */
  readonly question: Json
}

/** A manner of the calls that bring the device's tables up to date. */
const ofSyncs =
  (answer: (sync: Sync) => Promise<Json>): Manner =>
  (call) => {
    const [list = '', id = ''] = SYNCED[call.path] ?? []
    if (!list) return call.ask()
    const sent = (call.body[list] ?? []).flatMap((record: Json) => record.modals ?? [record])
    const question = { ...call.body, [list]: list === 'bookings' ? null : [] }
    return answer({ ...call, id, sent, question, since: timeOf(call.body.lastSyncDate) })
  }

const timeOf = (time: unknown) => `${time ?? ''}`.slice(0, 19).replace('T', ' ')

/** Changes the rows of all lists, or leaves them out. */
function changeRows(answer: Json, change: (row: Json) => Json): Json {
  const entries = Object.entries(answer.data ?? {}).map(([name, value]) => [
    name,
    Array.isArray(value) ? value.map(change).filter(Boolean) : value,
  ])
  return { ...answer, data: answer.data && Object.fromEntries(entries) }
}

const inCapitals = (row: Json) =>
  Object.fromEntries(
    Object.entries(row).map(([name, value]) => [name, /name$/i.test(name) && value ? `${value}`.toUpperCase() : value]),
  )

/** What a row says, but for when it was written. */
const contentOf = (row: Json) =>
  JSON.stringify(
    Object.entries(inCapitals(row)).filter(([name, value]) => !/Date$/.test(name) && value !== null),
  ).toLowerCase()

export const MANNERS: Record<string, () => Manner> = {
  'leaves out what changed in the very second of the last answer': () =>
    ofSyncs(async ({ ask, since }) =>
      changeRows(await ask(), (row) => (timeOf(row.modifiedDate) > since ? row : null)),
    ),

  'reads from a copy that lags half a second': () => {
    const former = new Map<string, { row: Json; until: number }>()
    const lists = new Map<string, Json>()
    let isBehindUntil = 0
    const sync = ofSyncs(async ({ ask, id, sent, question, since }) => {
      if (sent.length > 0) {
        const { data } = await ask({ ...question, lastSyncDate: question.lastSyncDate && '1970-01-01 00:00:00' })
        const rows: Json[] = Object.values(data).flat()
        for (const { [id]: key } of sent) {
          former.set(key, { row: rows.find((row) => row?.[id] === key), until: Date.now() + 500 })
        }
      }
      return changeRows(await ask(), (row) => {
        const { row: before, until = 0 } = former.get(row[id]) ?? {}
        if (until < Date.now()) return row
        return before && timeOf(before.modifiedDate) >= since ? before : null
      })
    })
    return async (call) => {
      if (!/quotations$/i.test(call.path)) return sync(call)
      if (call.method === 'POST') isBehindUntil = Date.now() + 500
      else if (Date.now() >= isBehindUntil) lists.set(call.path, await call.ask())
      return call.method === 'POST' ? call.ask() : (lists.get(call.path) ?? call.ask())
    }
  },

  'writes names in capitals, and dates a row only when a value has changed': () => {
    const stored = new Map<string, string>()
    return ofSyncs(async ({ ask, id, sent, question }) => {
      const isSame = sent.length > 0 && sent.every((row) => stored.get(row[id]) === contentOf(row))
      const answer = changeRows(await ask(isSame ? question : undefined), inCapitals)
      for (const row of sent) stored.set(row[id], contentOf(row))
      return answer
    })
  },

  'names no longer what was deleted': () =>
    ofSyncs(async ({ ask }) => changeRows(await ask(), (row) => (row.status === '0' ? null : row))),

  'gives quotations ids of its own': () => {
    const known = new Set<string>()
    return async ({ path, method, body, ask }) => {
      if (path !== 'quotations') return ask()
      if (method === 'POST') return ask({ ...body, quotationId: known.has(body.quotationId) ? body.quotationId : null })
      const answer = await ask()
      for (const { quotationId } of answer.data?.quotations ?? []) known.add(quotationId)
      return answer
    }
  },
}

/** Says "success", and keeps nothing. */
export const keepsNothing: Manner = (call) =>
  call.method === 'POST' && /quotations$/i.test(call.path)
    ? Promise.resolve({ success: true, message: 'Success', data: null })
    : ofSyncs(({ ask, question }) => ask(question))(call)
