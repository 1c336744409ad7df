import type { Profile } from '../api/User'
import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import type { DashboardEvFilterBean } from '../model/DashboardEvFilterBean'
import type { SABean } from '../model/SABean'
import { match } from '../qel/core/QELStringUtil'
import type { AdviserOfFigure } from '../screens'
import { getLoggedInProfile, isTMScreen } from './UserBloc'

/** The adviser with this identity number or user id; the user's own number leads to the user. */
export async function getSADetailsByID(id: string | null): Promise<SABean | null> {
  if (!id) return null
  const adviser = await SyncServiceDB.getSAById(id)
  if (adviser) return adviserOf(adviser)
  const user = await getLoggedInProfile()
  return user && match(id, user.icNumber) ? adviserOf(user) : null
}

/** All advisers, and the user, who may manage them. */
async function readPeople(): Promise<Person[]> {
  const user = await getLoggedInProfile()
  return [...(user ? [user] : []), ...(await readRows(SyncServiceDB.getSAList()))]
}

/**
 * The ids by which records name the adviser behind a figure: contacts have the user id, bookings the identity number.
 * The first is the one to ask the server with.
 */
export async function getIdsOfAdviser({ referenceId, name }: AdviserOfFigure): Promise<string[]> {
  const people = await readPeople()
  const found = people.find(({ userId, icNumber }) => referenceId && [userId, icNumber].includes(referenceId))
  // The management sees advisers of all dealers, but the table has only its own: a namesake there is somebody else.
  const namesakes = found || isTMScreen() ? [] : people.filter(({ profile }) => name && profile?.name === name)
  const adviser = found ?? (namesakes.length === 1 ? namesakes[0] : undefined)
  return [adviser?.userId, adviser?.icNumber, referenceId].filter((id): id is string => Boolean(id))
}

/** The names of all advisers, and of the user, by their identity numbers and user ids. */
export async function getAdviserNames(): Promise<ReadonlyMap<string | null, string | null>> {
  return new Map(
    (await readPeople()).flatMap((person) => {
      const name = person.profile?.name ?? null
      return [person.userId, person.icNumber].map((id) => [id, name] as const)
    }),
  )
}

interface Person {
  readonly icNumber: string | null
  readonly userId: string | null
  readonly profileId: string | null
  readonly profile: Profile | null
}

function adviserOf({ userId, profileId, profile }: Person): SABean {
  return { kind: 'SABean', id: userId, userId: null, profileId, saleAdvisorName: profile?.name ?? null }
}

/** The dealers that the device knows, to choose from. */
export async function getDealerChoices(): Promise<DashboardEvFilterBean[]> {
  return (await readRows(SyncServiceDB.getDealerList())).map(({ subDealerCode, subDealerName }) => ({
    label: subDealerName ?? subDealerCode ?? '',
    value: subDealerCode ?? '',
  }))
}
