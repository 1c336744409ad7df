import { SyncedCollection } from '../../server/SyncedCollection'
import { now, readLastSync } from '../../server/times'

export type Row = Record<string, string | null>

/** By their names in requests and answers. Who changes a row writes the change's number into one of its texts. */
export const LISTS = {
  leadsCustomers: { path: 'tulmPlus/syncLeadsCustomers', id: 'leadId', texts: ['email', 'remarks'] },
  leadActivities: { path: 'syncLeadActivities', id: 'leadActivityId', texts: ['activity', 'reminder'] },
  bookings: { path: 'syncBookings', id: 'bookingId', texts: ['reason', 'chassisNo'] },
  memos: { path: 'syncNotifications', id: 'memoId', texts: ['title', 'content'] },
} as const
export type ListName = keyof typeof LISTS
export const NAMES = Object.keys(LISTS) as ListName[]

export const ADVISERS = ['Aina', 'Danish']
/** Sees and changes what any of them has. */
export const MANAGER = 'Mei Xuan'

interface Question {
  readonly lastSyncDate: string | null
  /** The one adviser whose rows are wanted. */
  readonly salesPersonId?: string | null
}

/** A server that keeps a few lists in memory, and is all that the app relies on. */
export class DayServer {
  private readonly lists = new Map(NAMES.map((name) => [name, new SyncedCollection<Row>(LISTS[name].id)]))

  list(name: ListName): SyncedCollection<Row> {
    return this.lists.get(name) as SyncedCollection<Row>
  }

  rowsFor(user: string, name: ListName): Row[] {
    return this.list(name).rows.filter(seenBy(user, name))
  }

  answer(user: string, name: ListName, question: Question, sent: Row[]) {
    const list = this.list(name)
    const isSeen = seenBy(user, name, question.salesPersonId)
    const stored = sent.map((row) => list.find(row[LISTS[name].id]))
    if (stored.some((row) => row && !isSeen(row))) return { success: false, message: 'This is somebody else’s by now' }

    const kept = list.upload(sent, (row, before) => ({ ...row, salesPersonId: before?.salesPersonId ?? user }))
    const rows = new Set([...list.changesFor(isSeen, readLastSync(question)), ...kept])
    return { success: true, message: 'Success', data: { lastSyncDate: now(), [name]: [...rows] } }
  }
}

function seenBy(user: string, name: ListName, only?: string | null) {
  return ({ salesPersonId }: Row) =>
    name === 'memos' || (user === MANAGER ? !only || salesPersonId === only : salesPersonId === user)
}
