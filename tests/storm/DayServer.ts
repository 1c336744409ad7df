import { SyncedCollection } from '../../server/SyncedCollection'
import { now, readLastSync } from '../../server/times'
import { byServersClock } from './clocks'

export type Row = Record<string, string | null>

const kind = (path: string, list: string, id: string, ...texts: string[]) => ({ path, list, id, texts })
/**
 * What phones and server share, by the names of the phone's tables. Who changes a row writes the change's number into one
 * of its texts.
 */
export const KINDS = {
  LeadCustomer: kind('tulmPlus/syncLeadsCustomers', 'leadsCustomers', 'leadId', 'email', 'remarks'),
  CorporateLeadCustomerDB: kind('CSM/syncCorporateProspect', 'leadsCustomers', 'leadId', 'email', 'remarks'),
  LeadActivity: kind('syncLeadActivities', 'leadActivities', 'leadActivityId', 'activity', 'reminder'),
  LeadInterest: kind('syncLeadInterests', 'leadInterests', 'leadInterestId', 'priceId', 'colorCode'),
  BookingDB: kind('syncBookings', 'bookings', 'bookingId', 'reason', 'chassisNo'),
  Memo: kind('syncNotifications', 'memos', 'memoId', 'title', 'content'),
  Announcement: kind('syncNotifications', 'announcements', 'announcementId', 'title', 'content'),
  ModelGroup: kind('syncMasterData', 'modelGroups', 'modelGroupId', 'modelGroupDesc', 'image'),
  ModelType: kind('syncMasterData', 'modelTypes', 'modelTypeCode', 'modelTypeDesc', 'fuel'),
  Price: kind('syncMasterData', 'prices', 'priceId', 'sellingPrice', 'roadTax'),
  Accessory: kind('syncMasterData', 'accessories', 'id', 'description', 'retailPrice'),
  Color: kind('syncMasterData', 'colors', 'id', 'colorCode', 'colorDesc'),
  PriceType: kind('syncMasterData', 'priceTypes', 'priceListCode', 'priceListDesc', 'numberPlate'),
  City: kind('syncMasterData', 'cities', 'id', 'cityCode', 'cityDesc'),
  Config: kind('syncMasterData', 'configs', 'id', 'value', 'extra'),
  PostcodeMapping: kind('syncMasterData', 'postcodeMaps', 'id', 'cityCode', 'stateCode'),
  BrandModel: kind('syncMasterData', 'brandModels', 'model', 'brand'),
}
export type Name = keyof typeof KINDS
export const NAMES = Object.keys(KINDS) as Name[]
/** What users look after. All the rest is everybody's. */
export const OWNED: Name[] = ['LeadCustomer', 'CorporateLeadCustomerDB', 'LeadActivity', 'LeadInterest', 'BookingDB']
export const CONTACTS: Name[] = ['LeadCustomer', 'CorporateLeadCustomerDB']
export const FOLLOWERS: Name[] = ['LeadActivity', 'LeadInterest']

export const ADVISERS = ['Aina', 'Danish']
/** Sees and changes what any of them has. */
export const MANAGER = 'Mei Xuan'

export const GIVEN_AWAY = 'This is somebody else’s by now'

interface Question {
  readonly lastSyncDate: string | null
  /** The one adviser whose rows are wanted. */
  readonly salesPersonId?: string | null
}

/** A server that keeps all of it in memory, and is all that the app relies on. */
export class DayServer {
  /** The number of the last change, whoever has made it. */
  changes = 0
  private readonly lists = new Map(NAMES.map((name) => [name, new SyncedCollection<Row>(KINDS[name].id)]))
  /** Who has deleted what: their phone need not hear of it. */
  private readonly deletions = new Map<string, string>()
  private readonly note: (name: Name, id: string, row: Row | null) => void

  /** Notes each change of a row; null when it is taken away. */
  constructor(note: (name: Name, id: string, row: Row | null) => void) {
    this.note = note
  }

  list(name: Name): SyncedCollection<Row> {
    return this.lists.get(name) as SyncedCollection<Row>
  }

  save(name: Name, row: Row) {
    byServersClock(() => this.list(name).save(row))
    this.deletions.delete(idOf(name, row))
    this.note(name, idOf(name, row), row)
    if (!CONTACTS.includes(name)) return
    const { leadId, salesPersonId } = row
    for (const follower of FOLLOWERS) {
      const left = this.list(follower).rows.filter(
        (each) => each.leadId === leadId && each.salesPersonId !== salesPersonId,
      )
      for (const each of left) this.save(follower, { ...each, salesPersonId: salesPersonId ?? null })
    }
  }

  answer(
    user: string,
    path: string,
    question: Question,
    sent: Row[],
  ): { success: boolean; message: string; data?: Record<string, unknown> } {
    const names = NAMES.filter((name) => KINDS[name].path === path)
    const [place = 'Memo'] = names
    const rows = sent.flatMap(carsOf)
    if (!rows.every((row) => this.mayBeSaved(user, place, row))) return { success: false, message: GIVEN_AWAY }
    for (const row of rows) this.take(user, place, row)
    for (const fleet of sent) if (fleet.fleetId) this.takeOut(user, fleet.fleetId, rows)
    const kept = new Set(rows.map((row) => idOf(place, row)))

    const lists = names.flatMap((name) => {
      const news = this.newsFor(user, name, question, name === place ? kept : new Set())
      const { list } = KINDS[name]
      if (!FOLLOWERS.includes(name)) return [[list, news]]
      const isOfCompany = ({ leadId }: Row) => !!this.list('CorporateLeadCustomerDB').find(leadId)
      const ofCompanies = `corporate${list.replace('lead', 'Lead')}`
      return [
        [list, news.filter((row) => !isOfCompany(row))],
        [ofCompanies, news.filter(isOfCompany)],
      ]
    })
    const data: Record<string, unknown> = { lastSyncDate: byServersClock(now), ...Object.fromEntries(lists) }
    return { success: true, message: 'Success', data }
  }

  private mayBeSaved(user: string, name: Name, row: Row) {
    const stored = this.list(name).find(idOf(name, row))
    const contact = FOLLOWERS.includes(name) && this.contactOf(row)
    return [stored, contact].every((each) => !each || isSeenBy(user, each))
  }

  private take(user: string, name: Name, row: Row) {
    const id = idOf(name, row)
    const stored = this.list(name).find(id)
    // How a booking stands is the office's to say.
    const { reason = null, chassisNo = null } = stored ?? {}
    const contact = FOLLOWERS.includes(name) ? this.contactOf(row) : null
    const salesPersonId = (contact ?? stored)?.salesPersonId ?? user
    this.save(name, { ...row, ...(name === 'BookingDB' && { reason, chassisNo }), salesPersonId })
    if (row.status === '0') this.deletions.set(id, user)
  }

  /** Who sends a fleet without one of its cars has taken it out. */
  private takeOut(user: string, fleetId: string, cars: Row[]) {
    const ids = cars.map(({ bookingId }) => bookingId)
    const list = this.list('BookingDB')
    for (const car of list.rows.filter((row) => row.fleetId === fleetId && !ids.includes(row.bookingId ?? null))) {
      byServersClock(() => list.remove(car))
      this.deletions.set(idOf('BookingDB', car), user)
      this.note('BookingDB', idOf('BookingDB', car), null)
    }
  }

  private newsFor(user: string, name: Name, question: Question, kept: Set<string>): Row[] {
    const since = readLastSync(question)
    const isSeen = (row: Row) => isSeenBy(user, row, question.salesPersonId)
    const list = this.list(name)
    const news = [...list.changesFor(isSeen, since), ...list.rows.filter((row) => kept.has(idOf(name, row)))] as Row[]
    // All contacts are all that there still are, while pick-lists keep what was taken out of them.
    const isWorthTelling = (row: Row) =>
      row.status !== '0' || (since ? this.deletions.get(idOf(name, row)) !== user : !OWNED.includes(name))
    return [...new Set(news)].filter(isWorthTelling)
  }

  private contactOf({ leadId }: Row): Row | undefined {
    return CONTACTS.map((name) => this.list(name).find(leadId)).find(Boolean)
  }
}

const idOf = (name: Name, row: Row) => `${row[KINDS[name].id]}`

/** What is nobody's is everybody's. */
export function isSeenBy(user: string, { salesPersonId }: Row, only?: string | null): boolean {
  return !salesPersonId || (user === MANAGER ? !only || salesPersonId === only : salesPersonId === user)
}

/** A fleet is kept as one booking for each of its cars. */
function carsOf(booking: Row): Row[] {
  const { modals, fleetId = null } = booking as { modals?: Row[]; fleetId?: string | null }
  return modals ? modals.map((car) => ({ ...car, fleetId })) : [booking]
}
