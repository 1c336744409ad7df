import type { SA } from '../src/api/User'
import type { Data } from './Data'
import { DEALERS } from './data/dealers'
import type { SampleUser } from './data/users'
import { ownEntry } from './ownEntry'
import type { Wire } from './Wire'

/** Somebody who works for a dealer or the head office. */
export type Member = Pick<Wire<SA>, 'userId' | 'icNumber' | 'dealerCode' | 'profile'>

const MANAGERS = ['Sales Manager', 'Branch Manager', 'General Manager']
const SELLERS = ['Sales Advisor', 'Sales Supervisor', 'Sales Manager']
const HEAD_OFFICE = 'HQ08'

const roleOf = ({ profile }: Member) => profile?.designation ?? ''

/** Decides on leads and bookings. */
export const isManager = (member: Member) => MANAGERS.includes(roleOf(member))
/** Has customers, and so figures of their own. */
export const isSeller = (member: Member) => SELLERS.includes(roleOf(member))

function staffOf({ users, advisers }: Pick<Data, 'users' | 'advisers'>): Member[] {
  const known = new Set(advisers.rows.map(({ userId }) => userId))
  return [...advisers.rows, ...users.rows.filter(({ userId, url }) => !known.has(userId) && !url)]
}

/** The app names people by their user id in some places, and by their identity number in others. */
export function findMember(data: Data, id: unknown): Member | undefined {
  return staffOf(data).find(({ userId, icNumber }) => id === userId || id === icNumber)
}

/** Those whose customers and figures a user may see: managers see their dealer's, the head office's see more. */
export function staffSeenBy(user: SampleUser, data: Data): Member[] {
  return staffOf(data).filter((member) => member.userId === user.userId || oversees(user, member))
}

/**
 * The user ids and identity numbers of all whose records the user may see, or of `only` one of them: records name their owner
 * by either.
 */
export function idsSeenBy(user: SampleUser, data: Data, only?: unknown): Set<string | null> {
  const ids = staffSeenBy(user, data).map(({ userId, icNumber }) => [userId, icNumber])
  return new Set(ids.filter((both) => !only || both.some((id) => id === only)).flat())
}

/** The same for those whose records the user may also change: managers see to their advisers', all others to their own. */
export function idsChangedBy(user: SampleUser, data: Data): Set<string | null> {
  return isManager(user) ? idsSeenBy(user, data) : new Set([user.userId, user.icNumber])
}

function oversees(user: SampleUser, { dealerCode }: Member): boolean {
  switch (roleOf(user)) {
    case 'Top Management':
    case 'Regional Manager':
      return true
    case 'Area Manager':
      return areaOf(dealerCode) === user.regionId
    case 'Dealer Owner':
      return dealerCode === user.dealerCode
    default:
      return isManager(user) && (user.dealerCode === HEAD_OFFICE || dealerCode === user.dealerCode)
  }
}

export function areaOf(dealerCode: string | null): string | null {
  return ownEntry(DEALERS, dealerCode ?? '')?.regionId ?? null
}
