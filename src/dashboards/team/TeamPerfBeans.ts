import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import { getPercentage } from '../figures/achievement'
import { sum } from '../figures/sum'

/** What a row says of whom it stands for: a person, a dealer or an area. */
interface TeamPerfBean extends QELListBean {
  /** The user id of an adviser, or what leads to the figures under a dealer. Two people may share a name. */
  readonly referenceId: string | null
  readonly name: string | null
}

/** "NEW" are bookings, "REG" cars that were registered. */
export type PerformanceStatus = 'NEW' | 'REG'

export interface TeamPerfBookingsBean extends TeamPerfBean {
  readonly kind: 'TeamPerfBookingsBean'
  readonly designation: string | null
  readonly bookingStatus: PerformanceStatus
  readonly actualBookings: number
  readonly targetBookings: number
  /** The manager's own row. */
  readonly isSelf: boolean
  /** Nothing lies behind the row. */
  readonly isLast: boolean
}

export interface TeamPerfProspectsBean extends TeamPerfBean {
  readonly kind: 'TeamPerfProspectsBean'
  readonly designation: string | null
  readonly noOfHotProspects: number
  readonly noOfWarmProspects: number
  readonly noOfColdProspects: number
  readonly actualProspects: number
  readonly targetProspects: number
  readonly isTestDrive: boolean
}

export interface TeamPerfLeadsBean extends TeamPerfBean {
  readonly kind: 'TeamPerfLeadsBean'
  readonly haveContacted: number
  readonly yetContacted: number
  readonly assignedContacts: number
}

/** What a whole team has reached. */
export interface TeamPerfStatistic {
  readonly totalActual: number
  readonly totalTarget: number
  readonly percentage: number
}

export function getBookingStatistic(rows: readonly TeamPerfBookingsBean[]): TeamPerfStatistic {
  return toStatistic(
    sum(rows.map(({ actualBookings }) => actualBookings)),
    sum(rows.map(({ targetBookings }) => targetBookings)),
  )
}

export function getProspectStatistic(rows: readonly TeamPerfProspectsBean[]): TeamPerfStatistic {
  const targets = rows.map(({ targetProspects }) => targetProspects)
  return toStatistic(
    sum(rows.map(({ actualProspects }) => actualProspects)),
    // The target for test drives is the team's: each row has all of it.
    rows[0]?.isTestDrive ? (targets.at(-1) ?? 0) : sum(targets),
  )
}

export function getLeadStatistic(rows: readonly TeamPerfLeadsBean[]) {
  const totalContacted = sum(rows.map(({ haveContacted }) => haveContacted))
  const totalAssigned = sum(rows.map(({ assignedContacts }) => assignedContacts))
  const rate = totalAssigned > 0 ? (totalContacted / totalAssigned) * 100 : 0
  // By way of one decimal place, so that 2.45 is 3: the management's reports round it like this.
  return { totalContacted, totalAssigned, percentage: Math.round(Number(rate.toFixed(1))) }
}

const toStatistic = (totalActual: number, totalTarget: number): TeamPerfStatistic => ({
  totalActual,
  totalTarget,
  percentage: getPercentage(totalActual, totalTarget),
})
