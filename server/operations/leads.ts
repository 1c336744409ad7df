import type { LeadCustomerAssign } from '../../src/api/leadAssignment'
import { accepted, refused } from '../Answer'
import { readField, readTexts } from '../ApiRequest'
import type { Data } from '../Data'
import type { Booking } from '../data/bookings'
import type { Contact } from '../data/contacts'
import type { SampleUser } from '../data/users'
import type { Operation } from '../Operation'
import type { SyncedCollection } from '../SyncedCollection'
import { findMember, idsSeenBy, isManager, type Member, staffSeenBy } from '../staff'
import { now } from '../times'
import type { Wire } from '../Wire'
import { isUnassigned } from './contacts'

// The app looks for exactly these words.
const assigned = accepted(null, 'Assigned successfully')
const nothingToAssign = refused('There is nothing to assign')
const notAllowed = refused('Only a sales manager can assign')
const noAdviser = refused('There is no such sales advisor')

/** Managers give new leads, and what customers have booked online, to the advisers. */
export const leadOperations: Operation[] = [
  {
    address: 'java GET leads/unassigned',
    answer: ({ data }, user) => accepted({ customerLead: leadsSeenBy(user, data).filter(isUnassigned).map(toAssign) }),
  },
  {
    address: 'java GET leads/assigned',
    answer: ({ data }, user) =>
      accepted({
        customerLead: leadsSeenBy(user, data)
          .filter(({ assignedBy }) => assignedBy)
          .map(toAssign),
      }),
  },
  {
    address: 'java POST leads/assign',
    answer({ request, data }, user) {
      const adviser = findAdviser(user, data, readTexts(request.body, ['salesPersonId']).salesPersonId)
      const leads = pick(leadsSeenBy(user, data), 'leadId', readField(request.body, 'leadId'))
      if (!isManager(user)) return notAllowed
      if (!adviser) return noAdviser
      if (!leads) return nothingToAssign

      for (const lead of leads) assignLead(data, lead, adviser, user)
      return assigned
    },
  },
  {
    address: 'java POST leads/auto-assign',
    answer({ data }, user) {
      const leads = leadsSeenBy(user, data).filter(isUnassigned)
      if (!isManager(user)) return notAllowed
      if (leads.length === 0) return nothingToAssign

      for (const lead of leads) {
        const advisers = advisersFor(data, lead)
        const adviser = fewest(advisers, ({ userId }) =>
          data.contacts.rows.filter((row) => row.salesPersonId === userId),
        )
        if (adviser) assignLead(data, lead, adviser, user)
      }
      return assigned
    },
  },
  {
    address: 'java POST onlineBooking/mobile/assign',
    answer({ request, data }, user) {
      const adviser = findAdviser(user, data, readTexts(request.body, ['salesPersonId']).salesPersonId)
      const bookings = pick(preBookingsSeenBy(user, data), 'bookingId', readField(request.body, 'bookingIdArr'))
      if (!isManager(user)) return notAllowed
      if (!adviser) return noAdviser
      if (!bookings) return nothingToAssign

      for (const booking of bookings) assignBooking(data, booking, adviser, user)
      return assigned
    },
  },
  {
    address: 'java POST onlineBooking/mobile/auto-assign',
    answer({ data }, user) {
      const bookings = preBookingsSeenBy(user, data).filter(
        ({ assignBy, salesManagerId }) =>
          ['', 'superadmin'].includes(assignBy ?? '') && salesManagerId === user.icNumber,
      )
      if (!isManager(user)) return notAllowed
      if (bookings.length === 0) return nothingToAssign

      for (const booking of bookings) {
        const advisers = advisersFor(data, booking)
        const adviser = fewest(advisers, ({ icNumber }) =>
          data.bookings.rows.filter((row) => row.bookingStatus === 'PRE_BOOKING' && row.salesPersonId === icNumber),
        )
        if (adviser) assignBooking(data, booking, adviser, user)
      }
      return assigned
    },
  },
]

function leadsSeenBy(user: SampleUser, data: Data): Contact[] {
  const ids = idsSeenBy(user, data)
  return data.contacts.rows.filter(({ salesPersonId, status }) => ids.has(salesPersonId) && status !== '0')
}

function preBookingsSeenBy(user: SampleUser, data: Data): Booking[] {
  const ids = idsSeenBy(user, data)
  return data.bookings.rows.filter((row) => row.bookingStatus === 'PRE_BOOKING' && ids.has(row.salesPersonId))
}

const findAdviser = (user: SampleUser, data: Data, id: string | null) =>
  staffSeenBy(user, data).find(({ userId, icNumber }) => id === userId || id === icNumber)

/** The rows with the ids that were sent; null when one is missing or there are none. */
function pick<Row, Key extends keyof Row>(rows: Row[], key: Key, ids: unknown): Row[] | null {
  if (!Array.isArray(ids) || ids.length === 0) return null
  const found = rows.filter((row) => ids.includes(row[key]))
  return found.length === new Set(ids).size ? found : null
}

/** The dealer's advisers; for an electric car those who may sell one, if there are any. */
function advisersFor(data: Data, { salesPersonId, evStatus }: Pick<Contact, 'salesPersonId' | 'evStatus'>): Member[] {
  const dealerCode = findMember(data, salesPersonId)?.dealerCode
  const all = data.advisers.rows.filter((adviser) => adviser.dealerCode === dealerCode)
  const electric = evStatus ? all.filter(({ profile }) => profile?.evCarSalesperson) : []
  return electric.length > 0 ? electric : all
}

function fewest(members: Member[], workOf: (member: Member) => unknown[]): Member | undefined {
  return [...members].sort((one, other) => workOf(one).length - workOf(other).length)[0]
}

function assignLead(data: Data, lead: Contact, { userId }: Member, user: SampleUser) {
  const by = { assignedBy: user.userId, assignedByName: user.profile?.name ?? null, assignedDate: now() }
  data.contacts.save({ ...lead, ...by, salesPersonId: userId })
  renewHistory(lead, data.activities)
  renewHistory(lead, data.interests)
}

/** What is known of a contact is news for who gets it. */
function renewHistory<Row extends { leadId: string | null }>({ leadId }: Contact, history: SyncedCollection<Row>) {
  for (const row of history.rows.filter((each) => each.leadId === leadId)) history.save(row)
}

function assignBooking(data: Data, booking: Booking, { icNumber }: Member, user: SampleUser) {
  data.bookings.save({ ...booking, salesPersonId: icNumber, assignBy: user.userId })
}

/** A contact as managers get it. */
function toAssign(contact: Contact): Wire<LeadCustomerAssign> {
  const {
    salutationOther,
    dateOfBirth,
    monthlyIncome,
    createdDate,
    createdBy,
    modifiedDate,
    modifiedBy,
    syncDate,
    assignedByName,
    convertedDate,
    campaignId,
    notInterestedReason,
    testDrivePref,
    testDrivePrefReason,
    testDriveStatus,
    ...shared
  } = contact
  return {
    ...shared,
    montlyIncome: monthlyIncome,
    incomeRange: monthlyIncome,
    factorsPurchaseCars: contact.factorsPurchaseCar,
    interestedModelsMs: contact.interestedModelsM?.join(', ') ?? null,
    purchaseIntentions: contact.purchaseIntention?.join(', ') ?? null,
    status: Number(contact.status),
    assignedDate: contact.assignedDate?.replace(' ', 'T') ?? null,
  }
}
