import type { Data } from './Data'
import type { SampleUser } from './data/users'
import { GIVEN_AWAY, Refusal } from './Refusal'
import { idsChangedBy, idsSeenBy } from './staff'

/** Which rows of a kind a user may see, and which of these change. */
export interface Rights<Row> {
  isSeen: (row: Row) => boolean
  isOwn: (row: Row) => boolean
}

/** Who looks after a row. Quotations write it in their own way. */
type Owned = { salesPersonId: string | null } | { salePersonId: string | null }
const ownerOf = (row: Owned) => ('salePersonId' in row ? row.salePersonId : row.salesPersonId)

/** The rights to what an adviser looks after, or `only` one of them. */
export function rightsOf(user: SampleUser, data: Data, only?: unknown): Rights<Owned> {
  const seen = idsSeenBy(user, data, only)
  const changed = idsChangedBy(user, data)
  return { isSeen: (row) => seen.has(ownerOf(row)), isOwn: (row) => changed.has(ownerOf(row)) }
}

/** Whatever is written over stored rows asks here: nobody changes what they see no more, nor what they only see. */
export function refuseUnlessOwn<Row>(stored: Row[], { isSeen, isOwn }: Rights<Row>) {
  if (!stored.every(isSeen)) throw new Refusal(GIVEN_AWAY)
  if (!stored.every(isOwn)) throw new Refusal('This is a colleague’s. Only they and their manager can change it.')
}
