import type { Profile } from '../api/User'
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
