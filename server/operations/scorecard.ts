import { format, getDate, getDaysInMonth } from 'date-fns'
import type { ScorecardModelData, ScorecardOverallDay } from '../../src/api/scorecard'
import { accepted } from '../Answer'
import type { Data } from '../Data'
import type { Booking } from '../data/bookings'
import type { SampleUser } from '../data/users'
import { bookingsIn, registrationsIn, type Scope, targetOf, wholesalesIn } from '../figures'
import type { Call, Operation } from '../Operation'
import { isSeller, staffSeenBy } from '../staff'

/** How this month goes, day by day and model by model. */
export const scorecardOperations: Operation[] = [
  { address: 'php GET scorecard/overall', answer: (call, user) => accepted(lists(call, user, byDay)) },
  { address: 'php GET scorecard/models', answer: (call, user) => accepted(lists(call, user, byModel)) },
]

interface Sales {
  rows: Booking[]
  dateOf: (booking: Booking) => string | null
  /** For the whole month. */
  target: number
}

function lists<Line>({ request, data }: Call, user: SampleUser, toLines: (data: Data, sales: Sales) => Line[]) {
  const members = staffSeenBy(user, data).filter(isSeller)
  const scope: Scope = { members, period: format(new Date(), 'yyyy-MM'), evFilter: null }
  const target = targetOf('bookings', scope)

  const booked: Sales = { rows: bookingsIn(data, scope), dateOf: ({ bookingDate }) => bookingDate, target }
  const registered: Sales = {
    rows: registrationsIn(data, scope),
    dateOf: ({ registrationDate }) => registrationDate,
    target: targetOf('registrations', scope),
  }
  const sold: Sales = { rows: wholesalesIn(data, scope), dateOf: ({ approveDate }) => approveDate, target }
  return {
    booking: toLines(data, request.query.bookingStatus === 'REG' ? registered : booked),
    registration: toLines(data, registered),
    wholesales: toLines(data, sold),
  }
}

/** The part of a month's target that is due by the end of a day. */
const dueBy = (day: number, target: number) => Math.round((target * day) / getDaysInMonth(new Date()))

function byDay(_: Data, { rows, dateOf, target }: Sales): ScorecardOverallDay[] {
  return Array.from({ length: getDate(new Date()) }, (_, index) => {
    const day = index + 1
    const actual = rows.filter((row) => Number(dateOf(row)?.slice(8, 10)) === day).length
    return { day, target: dueBy(day, target) - dueBy(day - 1, target), actual }
  })
}

function byModel({ modelGroups }: Data, { rows, dateOf, target }: Sales): ScorecardModelData[] {
  const today = format(new Date(), 'yyyy-MM-dd')
  const due = dueBy(getDate(new Date()), target)
  return modelGroups.rows.map(({ modelGroupDesc }, index, { length }) => {
    const sold = rows.filter(({ modelGroup }) => modelGroup === modelGroupDesc)
    return {
      targetMtd: Math.floor(due / length) + (index < due % length ? 1 : 0),
      mtd: sold.length,
      today: sold.filter((row) => dateOf(row)?.startsWith(today)).length,
      modelGroupDesc,
    }
  })
}
