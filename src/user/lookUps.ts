import type { Profile } from '../api/User'
import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import type { DealerBean } from '../model/DealerBean'
import type { SABean } from '../model/SABean'
import { match } from '../qel/core/QELStringUtil'
import { getLoggedInProfile } from './UserBloc'

/** The adviser with this identity number or user id; the user's own number leads to the user. */
export async function getSADetailsByID(id: string | null): Promise<SABean | null> {
  if (!id) return null
  const adviser = await SyncServiceDB.getSAById(id)
  if (adviser) return adviserOf(adviser)
  const user = await getLoggedInProfile()
  return user && match(id, user.icNumber) ? adviserOf(user) : null
}

/** The names of all advisers, and of the user, by their identity numbers and user ids. */
export async function getAdviserNames(): Promise<ReadonlyMap<string | null, string | null>> {
  const user = await getLoggedInProfile()
  const people = [...(user ? [user] : []), ...(await readRows(SyncServiceDB.getSAList()))]
  return new Map(
    people.flatMap((person) => {
      const name = person.profile?.name ?? null
      return [person.userId, person.icNumber].map((id) => [id, name] as const)
    }),
  )
}

interface Person {
  readonly userId: string | null
  readonly profileId: string | null
  readonly profile: Profile | null
}

function adviserOf({ userId, profileId, profile }: Person): SABean {
  return { kind: 'SABean', id: userId, userId: null, profileId, saleAdvisorName: profile?.name ?? null }
}

/** The dealer of the signed-in user. */
export async function getSelfDealer(): Promise<DealerBean | null> {
  const user = await getLoggedInProfile()
  return user && { name: user.dealerName, referenceId: user.dealerCode, designation: null }
}
