import type { Data } from './Data'
import { DEALERS } from './data/dealers'
import type { SampleUser } from './data/users'
import { areaOf, isManager, isSeller, type Member, staffSeenBy } from './staff'

/** A line of a performance list: an area, a dealer or a person, with all who sell there. */
export interface Unit {
  referenceId: string | null
  name: string | null
  designation: string
  members: Member[]
}

const AREAS: Record<string, string> = { CENTRAL: 'Central', NORTH: 'North', SOUTH: 'South', EAST: 'Sabah and Sarawak' }
const AREA = 'Area'
const DEALER = 'Dealer'

/**
 * What lies under somebody or something. A line's own designation and id, sent back, lead to the next level:
 * areas, their dealers, the dealers' people.
 */
export function unitsUnder(data: Data, user: SampleUser, role: unknown, referenceId: unknown): Unit[] {
  const members = staffSeenBy(user, data).filter(isSeller)
  switch (role || (isManager(user) ? 'Sales Manager' : user.profile?.designation)) {
    case 'Regional Manager':
      return group(members, ({ dealerCode }) => areaOf(dealerCode), AREA, AREAS)
    case 'Top Management':
    case 'Area Manager':
    case 'Dealer Owner':
      return dealers(members)
    case AREA:
      return dealers(members.filter(({ dealerCode }) => areaOf(dealerCode) === referenceId))
    case DEALER:
    case 'Sales Manager':
      return members.filter(({ dealerCode }) => dealerCode === referenceId).map(toUnit)
    default:
      return members.filter(({ userId }) => userId === referenceId).map(toUnit)
  }
}

const DEALER_NAMES = Object.fromEntries(Object.entries(DEALERS).map(([code, { name }]) => [code, name]))
const dealers = (members: Member[]) => group(members, ({ dealerCode }) => dealerCode, DEALER, DEALER_NAMES)

function group(
  members: Member[],
  keyOf: (member: Member) => string | null,
  designation: string,
  names: Record<string, string>,
) {
  return [...new Set(members.map(keyOf))].map((key) => ({
    referenceId: key,
    name: names[key ?? ''] ?? key,
    designation,
    members: members.filter((member) => keyOf(member) === key),
  }))
}

function toUnit(member: Member): Unit {
  const { name = null, designation } = member.profile ?? {}
  return { referenceId: member.userId, name, designation: designation ?? '', members: [member] }
}
