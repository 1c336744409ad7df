import type { Booking, DashboardData, LeadEngagement, Prospect } from '../../src/api/statistics'
import { accepted } from '../Answer'
import type { Data } from '../Data'
import type { SampleUser } from '../data/users'
import {
  bookingsIn,
  engagement,
  leadsIn,
  prospectsIn,
  readFilter,
  registrationsIn,
  type Scope,
  targetOf,
} from '../figures'
import type { Call, Operation } from '../Operation'
import { isManager, isSeller, staffSeenBy } from '../staff'
import { type Unit, unitsUnder } from '../units'

/** Figures are counted anew for each answer, so they always agree with the contacts and bookings behind them. */
export const statisticsOperations: Operation[] = [
  {
    address: 'php GET dashboard',
    answer: ({ request, data }, user) =>
      accepted(dashboard(data, { ...readFilter(request.query), members: team(data, user, request.query.dealerCode) })),
  },
  {
    address: 'php GET amrmtm/getBookings',
    answer(call, user) {
      const isRegistered = call.request.query.bookingStatus === 'REG'
      const count = isRegistered ? registrationsIn : bookingsIn
      const bookings = scopesOf(call, user).map(({ unit, scope }): Booking => {
        const { referenceId, name, designation } = unit
        const target = targetOf(isRegistered ? 'registrations' : 'bookings', scope)
        return {
          referenceId,
          name,
          designation,
          actual: String(count(call.data, scope).length),
          target: String(target),
        }
      })
      return accepted({ bookings })
    },
  },
  {
    address: 'php GET amrmtm/getProspects',
    answer: (call, user) => accepted(prospects(call, user, false)),
  },
  {
    address: 'php GET amrmtm/getProspectsTestDrive',
    answer: (call, user) => accepted(prospects(call, user, true)),
  },
  {
    address: 'php GET amrmtm/getLeadsForEngagementRate',
    answer(call, user) {
      const { contacts, companies } = call.data
      const lines = scopesOf(call, user)
      return accepted({
        leads: lines.map(({ unit, scope }) => toEngagement(unit, scope, leadsIn(contacts.rows, scope))),
        corporateLeads: lines
          .map(({ unit, scope }) => ({ unit, scope, leads: leadsIn(companies.rows, scope) }))
          .filter(({ leads }) => leads.length > 0)
          .map(({ unit, scope, leads }) => toEngagement(unit, scope, leads)),
      })
    },
  },
]

/** The user alone, or everybody they manage. The head office's managers choose a dealer. */
function team(data: Data, user: SampleUser, dealer: unknown) {
  const members = staffSeenBy(user, data).filter(isSeller)
  return isManager(user) && dealer !== 'ALL' ? members.filter(({ dealerCode }) => dealerCode === dealer) : members
}

function dashboard(data: Data, scope: Scope): DashboardData {
  const contacts = [...data.contacts.rows, ...data.companies.rows]
  const newProspects = prospectsIn(contacts, scope, false)
  const bookings = bookingsIn(data, scope)
  const waiting = bookings.filter(({ bookingStatus }) => bookingStatus === 'TULM_WAIT')
  const ids = new Set(scope.members.map(({ userId }) => userId))
  const appointments = data.activities.rows.filter(
    ({ activity, activityDate, salesPersonId, status }) =>
      activity === 'Appointment' && status !== '0' && ids.has(salesPersonId) && activityDate?.startsWith(scope.period),
  )
  return {
    prospect: { target: targetOf('prospects', scope), actual: newProspects.length },
    booking: { target: targetOf('bookings', scope), actual: bookings.length },
    registration: { target: targetOf('registrations', scope), actual: registrationsIn(data, scope).length },
    appointment: {
      actual: appointments.length,
      suggested: newProspects.filter(({ leadStatus }) => leadStatus === 'HOT').length,
    },
    // A fleet is decided on as one.
    pendingBookingCount: new Set(waiting.map(({ fleetId, bookingId }) => fleetId || bookingId)).size,
    teamLeadEngagementRate: engagement(leadsIn(data.contacts.rows, scope)).rate,
    prospectTestDrive: { target: targetOf('testDrives', scope), actual: prospectsIn(contacts, scope, true).length },
  }
}

function scopesOf({ request, data }: Call, user: SampleUser): { unit: Unit; scope: Scope }[] {
  const filter = readFilter(request.query)
  const units = unitsUnder(data, user, request.query.role, request.query.referenceId)
  return units.map((unit) => ({ unit, scope: { ...filter, members: unit.members } }))
}

type CountedProspects = { [Key in keyof Prospect]: Prospect[Key] extends number | null ? string : Prospect[Key] }

function prospects(call: Call, user: SampleUser, testDrivePref: boolean) {
  const lines = scopesOf(call, user)
  // A manager's team has one target for test drives, which stands in each line.
  const all = lines.flatMap(({ scope }) => scope.members)
  const isShared = testDrivePref && isManager(user)
  const count = (rows: Parameters<typeof prospectsIn>[0]) =>
    lines.map(({ unit, scope }): CountedProspects => {
      const found = prospectsIn(rows, scope, testDrivePref)
      const number = (status: string) => String(found.filter(({ leadStatus }) => leadStatus === status).length)
      return {
        referenceId: unit.referenceId,
        name: unit.name,
        designation: unit.designation,
        target: String(
          targetOf(testDrivePref ? 'testDrives' : 'prospects', isShared ? { ...scope, members: all } : scope),
        ),
        warm: number('WARM'),
        hot: number('HOT'),
        cold: number('COLD'),
        testDrivePref,
      }
    })
  const hasAny = ({ hot, warm, cold }: CountedProspects) => `${hot}${warm}${cold}` !== '000'
  return {
    prospects: count(call.data.contacts.rows),
    corporateProspects: count(call.data.companies.rows).filter(hasAny),
  }
}

function toEngagement(
  { referenceId, name }: Unit,
  { evFilter }: Scope,
  leads: Parameters<typeof engagement>[0],
): LeadEngagement {
  const { contacted, rate } = engagement(leads)
  return {
    referenceId,
    name,
    contacted: String(contacted),
    notContacted: String(leads.length - contacted),
    engagementRate: rate,
    evStatus: evFilter === 'EV',
  }
}
