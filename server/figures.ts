import type { ApiRequest } from './ApiRequest'
import type { Data } from './Data'
import type { Booking } from './data/bookings'
import type { Contact } from './data/contacts'
import { type Targets, targetsOf } from './data/targets'
import { isSeller, type Member } from './staff'

/** What is counted. */
export interface Scope {
  members: Member[]
  /** The beginning that dates must have, such as "2026-03"; empty for all. */
  period: string
  /** "EV" and "NON_EV" tell cars apart, any other word does not. */
  evFilter: unknown
}

export function readFilter({ year, month, evFilter }: ApiRequest['query']): Omit<Scope, 'members'> {
  const period = year ? `${year}${month ? `-${String(month).padStart(2, '0')}` : ''}` : ''
  return { period, evFilter }
}

export function targetOf(kind: keyof Targets, { members, period }: Pick<Scope, 'members' | 'period'>): number {
  const months = period.length === 'yyyy-MM'.length ? 1 : 12
  return members
    .filter(isSeller)
    .reduce((sum, { icNumber, profile }) => sum + targetsOf(icNumber, profile?.designation ?? '')[kind] * months, 0)
}

function isOfKind({ evFilter }: Scope, { evStatus, status }: Pick<Booking, 'evStatus' | 'status'>): boolean {
  const isElectric = evStatus === true
  return status !== '0' && (evFilter === 'EV' ? isElectric : evFilter === 'NON_EV' ? !isElectric : true)
}

/** All that was submitted, whatever became of it: the figure is the length of the list that it opens. */
export function bookingsIn(data: Data, scope: Scope): Booking[] {
  return sold(data, scope).filter(({ bookingDate }) => bookingDate?.startsWith(scope.period))
}

export function registrationsIn(data: Data, scope: Scope): Booking[] {
  const registered = sold(data, scope).filter(({ bookingStatus }) => bookingStatus === 'REG')
  return registered.filter(({ registrationDate }) => registrationDate?.startsWith(scope.period))
}

/** The maker sells a car to the dealer as soon as its booking is approved. */
export function wholesalesIn(data: Data, scope: Scope): Booking[] {
  return sold(data, scope).filter(({ approveDate }) => approveDate?.startsWith(scope.period))
}

function sold(data: Data, scope: Scope): Booking[] {
  const ids = new Set(scope.members.map(({ icNumber }) => icNumber))
  return data.bookings.rows.filter(
    (row) => row.bookingStatus !== 'PRE_BOOKING' && ids.has(row.salesPersonId) && isOfKind(scope, row),
  )
}

/** The fields that people and companies have in common. */
type AnyContact = Pick<
  Contact,
  | 'salesPersonId'
  | 'status'
  | 'leadStatus'
  | 'createdDate'
  | 'convertedDate'
  | 'assignedBy'
  | 'testDrivePref'
  | 'evStatus'
>

const PROSPECTS = ['HOT', 'WARM', 'COLD']

/** New prospects. Those who want a test drive are counted apart. */
export function prospectsIn<Row extends AnyContact>(rows: Row[], scope: Scope, wantsTestDrive: boolean): Row[] {
  return contactsIn(rows, scope).filter(
    ({ leadStatus, convertedDate, testDrivePref }) =>
      PROSPECTS.includes(leadStatus ?? '') && convertedDate && (testDrivePref === true) === wantsTestDrive,
  )
}

/** Contacts that a manager has given to an adviser. Whoever was dealt with has become a prospect. */
export function leadsIn<Row extends AnyContact>(rows: Row[], scope: Scope): Row[] {
  return contactsIn(rows, scope).filter(({ assignedBy, leadStatus }) => assignedBy && leadStatus !== 'CUSTOMER')
}

function contactsIn<Row extends AnyContact>(rows: Row[], scope: Scope): Row[] {
  const ids = new Set(scope.members.map(({ userId }) => userId))
  return rows.filter(
    (row) => ids.has(row.salesPersonId) && isOfKind(scope, row) && row.createdDate?.startsWith(scope.period),
  )
}

export function engagement(leads: Pick<Contact, 'convertedDate'>[]) {
  const contacted = leads.filter(({ convertedDate }) => convertedDate).length
  return { contacted, rate: leads.length > 0 ? Math.round((contacted / leads.length) * 100) : 0 }
}
