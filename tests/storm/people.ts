import type { Random } from '../../server/data/random'
import { CorporateLeadCustomerEnt } from '../../src/api/CorporateLeadCustomer'
import { FleetBookingRequestEnt } from '../../src/api/FleetBookingRequest'
import { LeadCustomerEnt } from '../../src/api/LeadCustomer'
import { LeadActivityEnt, LeadInterestEnt } from '../../src/api/leadHistory'
import { NormalBookingRequestEnt } from '../../src/api/NormalBookingRequest'
import type { DataResult } from '../../src/qel/core/DataResult'
import { wait } from '../../src/qel/core/QELCodeUtil'
import { trueTime } from './clocks'
import type { App, DayPhone } from './DayPhone'
import {
  ADVISERS,
  CONTACTS,
  type DayServer,
  FOLLOWERS,
  GIVEN_AWAY,
  KINDS,
  MANAGER,
  NAMES,
  type Name,
  OWNED,
  type Row,
} from './DayServer'
import type { Judge } from './Judge'

const USERS = [...ADVISERS, MANAGER]

type Ask = (app: App) => Promise<DataResult>
export const ASKS: Ask[] = [
  ({ SyncBloc }) => SyncBloc.syncLeadCustomers(),
  ({ SyncBloc }) => SyncBloc.syncCorporateCustomers(),
  ({ SyncBloc }) => SyncBloc.syncLeadActivities(),
  ({ SyncBloc }) => SyncBloc.syncLeadInterests(),
  ({ SyncBloc }) => SyncBloc.syncNormalBooking(),
  ({ SyncBloc }) => SyncBloc.syncNotifications(),
  ({ SyncBloc }) => SyncBloc.syncAllMasterData(),
]
/** What "Sync Settings" offers. */
const RELOADS: Ask[] = [
  ({ SyncBloc }) => SyncBloc.syncLeadCustomers({ clear: true }),
  ({ SyncBloc }) => SyncBloc.syncNormalBooking({ clear: true }),
  ({ SyncBloc }) => SyncBloc.syncNotifications({ clear: true }),
  ({ SyncBloc }) => SyncBloc.syncAllMasterData({ clear: true }),
]

/** Colleagues and the head office change something that the phone may have. */
export function workAtOffice(server: DayServer, chance: Random) {
  const name = chance.pick(chance.chance(0.7) ? OWNED : NAMES)
  const { id, texts } = KINDS[name]
  const number = `${++server.changes}`
  const text = { [chance.pick(texts)]: number }
  const someone: Row = { leadId: null, salesPersonId: chance.pick(USERS) }

  const { rows } = server.list(name)
  if (!rows.length || chance.chance(0.3)) {
    const contacts = FOLLOWERS.includes(name) ? CONTACTS.flatMap((each) => server.list(each).rows) : []
    const { leadId = null, salesPersonId = null } = contacts.length ? chance.pick(contacts) : someone
    const owner: Row = OWNED.includes(name) ? { leadId, salesPersonId } : {}
    server.save(name, { ...owner, [id]: `${name} ${number}`, type: 'any', status: '1', ...text })
  } else {
    const { salesPersonId = null } = FOLLOWERS.includes(name) || !OWNED.includes(name) ? {} : someone
    const fates: Row[] = [...Array(8).fill({}), { status: '0' }, salesPersonId ? { salesPersonId } : {}]
    server.save(name, { ...chance.pick(rows), ...text, ...chance.pick(fates) })
  }
}

/** Whoever has the phone in their hands. They do one thing after another. */
export class User {
  /** The number of their last change. */
  own = 0
  /** For how many milliseconds the line was busy with what they have saved. */
  sending = 0
  private readonly phone: DayPhone
  private readonly server: DayServer
  private readonly chance: Random
  private readonly judge: Judge

  constructor(phone: DayPhone, server: DayServer, judge: Judge, chance: Random) {
    this.phone = phone
    this.server = server
    this.chance = chance
    this.judge = judge
  }

  async act() {
    await this.open()
    const { chance } = this
    const actions: [weight: number, act: () => unknown][] = [
      [8, () => this.change()],
      [2, () => this.delete()],
      [4, () => this.enter()],
      [2, () => this.changeFleet()],
      [1, () => this.signIn(chance.pick([this.phone.user, ...USERS]))],
    ]
    await chance.pick(actions.flatMap(([weight, act]) => Array<typeof act>(weight).fill(act)))()
  }

  /** Has the app run, and somebody signed in. */
  async open() {
    const { phone, chance } = this
    while (!phone.isOn || !phone.user) {
      if (!phone.isOn) {
        await wait(chance.int(2000, 30_000))
        await phone.start()
      }
      if (phone.user) this.synchronise()
      else await this.signIn(chance.pick(USERS))
    }
  }

  /** What screens do by themselves, also while something is being saved. */
  lookAround(chance: Random) {
    const salesPersonId = chance.pick(ADVISERS)
    const visit: Ask = ({ SyncBloc }) => SyncBloc.syncLeadCustomers({ salesPersonId })
    const visits = this.phone.user === MANAGER ? [visit] : []
    void this.phone.use(chance.pick([...ASKS, ...ASKS, ...RELOADS, ...visits]))
  }

  private synchronise() {
    for (const ask of ASKS) void this.phone.use(ask)
  }

  private async signIn(next: string) {
    await this.phone.signIn(next)
    this.synchronise()
  }

  private async change() {
    const name = this.chance.pick(CONTACTS)
    const id = await this.pickRow(name)
    const text = this.chance.pick(KINDS[name].texts)
    if (!id) return
    this.own = ++this.server.changes
    const change = <R>(newest: R): R => ({ ...newest, [text]: `${this.own}` })
    const result = await this.phone.use(({ changePerson, changeCompany }) =>
      name === 'LeadCustomer' ? changePerson(id, change) : changeCompany(id, change),
    )
    const stored = Number(this.server.list(name).find(id)?.[text])
    if (result?.success && !(stored >= this.own)) this.judge.complain(`The server has lost change ${this.own} of ${id}`)
  }

  private async delete() {
    const name = this.chance.pick(CONTACTS)
    const id = await this.pickRow(name)
    this.own = ++this.server.changes
    if (id) await this.takeAway(name, id, ({ deleteContact }) => deleteContact(id), Number.POSITIVE_INFINITY)
  }

  /** Nobody has to look at what they have deleted, whatever else becomes of the answer. */
  private async takeAway(name: Name, id: string, save: Ask, patience?: number) {
    this.judge.leaving.add(id)
    // One that is refused in the end may have gone at a try whose answer got lost, and the server never names it again.
    if (!(await this.insist(save, patience))) return
    this.judge.leaving.delete(id)
    const row = (await this.phone.rows(name)).find((each) => each[KINDS[name].id] === id)
    if (row?.status === '1') this.judge.complain(`The phone still has ${id}, which was taken away`)
  }

  private async enter() {
    const number = ++this.server.changes
    this.own = number
    const name = this.chance.pick(OWNED)
    const { id, texts } = KINDS[name]
    const leadId = await this.pickRow(this.chance.pick(CONTACTS))
    const row = { leadId, [id]: `new ${number}`, [texts[0] as string]: `${number}`, status: '1' }
    const save: Record<string, Ask> = {
      LeadCustomer: ({ SyncBloc }) => SyncBloc.syncLeadCustomers({ newLeads: [LeadCustomerEnt.newInstance(row)] }),
      CorporateLeadCustomerDB: ({ SyncBloc }) =>
        SyncBloc.syncCorporateCustomers({ newLeads: [CorporateLeadCustomerEnt.newInstance(row)] }),
      LeadActivity: ({ SyncBloc }) =>
        SyncBloc.syncLeadActivities({ newActivities: [LeadActivityEnt.newInstance(row)] }),
      LeadInterest: ({ SyncBloc }) => SyncBloc.syncLeadInterests({ newInterests: [LeadInterestEnt.newInstance(row)] }),
      BookingDB: ({ SyncBloc }) =>
        SyncBloc.syncNormalBooking({ newBookings: [NormalBookingRequestEnt.newInstance(row)] }),
    }
    const isSaved = await this.insist(save[name] as Ask)
    if (isSaved && !this.server.list(name).find(row[id])) this.judge.complain(`The server has lost ${row[id]}`)
  }

  /** A fleet of three is booked, or one of its cars is taken out. */
  private async changeFleet() {
    const cars = (await this.phone.rows('BookingDB')).filter(({ status, fleetId }) => status === '1' && fleetId)
    const number = ++this.server.changes
    this.own = number
    const { fleetId } = cars.length && this.chance.chance(0.7) ? this.chance.pick(cars) : { fleetId: `fleet ${number}` }
    const [first, ...kept] = cars.filter((car) => car.fleetId === fleetId).map(({ bookingId }) => bookingId)
    const ids = kept.length ? kept : [1, 2, 3].map((car) => `car ${number}.${car}`)
    const modals = ids.map((bookingId) => NormalBookingRequestEnt.newInstance({ bookingId, fleetId, status: '1' }))
    const fleet = FleetBookingRequestEnt.newInstance({ fleetId, modals, status: '1' })
    const save: Ask = ({ SyncBloc }) => SyncBloc.syncFleetBooking({ newBookings: [fleet] })
    await (first ? this.takeAway('BookingDB', first, save) : this.insist(save))
  }

  /** Tries until it is done or refused, however often the line breaks or the app ends. */
  private async insist(save: Ask, patience = 5): Promise<boolean> {
    for (;;) {
      await this.open()
      const [start, before] = [trueTime(), this.sending]
      const result = await this.phone.use(save)
      const seconds = Math.round((trueTime() - start - this.sending + before) / 1000)
      if (result && seconds > patience)
        this.judge.complain(`What was saved kept its user waiting for ${seconds} seconds more`)
      if (result?.success) return true
      if ([GIVEN_AWAY, 'Contact not found'].includes(result?.message ?? '')) return false
    }
  }

  private async pickRow(name: Name): Promise<string | null> {
    const rows = (await this.phone.rows(name)).filter(({ status }) => status === '1')
    return rows.length ? (this.chance.pick(rows)[KINDS[name].id] ?? null) : null
  }
}
