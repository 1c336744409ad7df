import type { Profile } from '../api/User'
import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import type { DashboardEvFilterBean } from '../model/DashboardEvFilterBean'
import type { SABean } from '../model/SABean'
import { match } from '../qel/core/QELStringUtil'
import type { AdviserOfFigure } from '../screens'
import { getLoggedInProfile, isTMScreen } from './UserBloc'

/** The adviser with this identity number or user id; the number of the user or of a manager leads to these. */
export async function getSADetailsByID(id: string | null): Promise<SABean | null> {
  if (!id) return null
  const adviser = await SyncServiceDB.getSAById(id)
  const person = adviser ?? (await readPeople()).find(({ icNumber }) => match(id, icNumber))
  return person ? adviserOf(person) : null
}

/** All advisers, the user, who may manage them, and the managers whom their profiles name. */
async function readPeople(): Promise<Person[]> {
  const user = await getLoggedInProfile()
  const people = [...(user ? [user] : []), ...(await readRows(SyncServiceDB.getSAList()))]
  const numbers = new Set(people.map(({ icNumber }) => icNumber))
  const managers = new Map(people.map(({ profile }) => [profile?.salesManagerId, profile?.salesManagerName ?? null]))
  return [
    ...people,
    ...[...managers].flatMap(([icNumber, name]) =>
      icNumber && !numbers.has(icNumber) ? [{ icNumber, userId: null, profileId: null, profile: { name } }] : [],
    ),
  ]
}

async function findAdviser({ referenceId, name }: AdviserOfFigure): Promise<Person | undefined> {
  const people = await readPeople()
  const found = people.find(({ userId, icNumber }) => referenceId && [userId, icNumber].includes(referenceId))
  // The management sees advisers of all dealers, but the table has only its own: a namesake there is somebody else.
  if (found || isTMScreen()) return found
  const namesakes = people.filter(({ profile }) => name && profile?.name === name)
  // An adviser would have been found by the id. Of managers only number and name are known.
  const managers = namesakes.filter(({ userId }) => referenceId && !userId)
  const [adviser, ...others] = managers.length > 0 ? managers : namesakes
  return others.length > 0 ? undefined : adviser
}

/**
 * The ids by which records name the adviser behind a figure: contacts have the user id, bookings the identity number.
 * The first is the one to ask the server with.
 */
export async function getIdsOfAdviser(figure: AdviserOfFigure): Promise<string[]> {
  const { referenceId } = figure
  const adviser = await findAdviser(figure)
  return [adviser?.userId || referenceId, adviser?.icNumber, referenceId].filter((id): id is string => Boolean(id))
}

/** Whether the identity number is among these ids: without it, no booking is found. */
export async function isNumberKnown(figure: AdviserOfFigure): Promise<boolean> {
  // Some figures come with the number in the place of the user id.
  return Boolean((await findAdviser(figure))?.icNumber) || /^\d{12}$/.test(figure.referenceId ?? '')
}

/** The names of all advisers and managers by their identity numbers and, as far as they are known, their user ids. */
export async function getAdviserNames(): Promise<ReadonlyMap<string | null, string | null>> {
  return new Map(
    (await readPeople()).flatMap((person) => {
      const name = person.profile?.name ?? null
      return [person.userId, person.icNumber].flatMap((id) => (id ? [[id, name] as const] : []))
    }),
  )
}

interface Person {
  readonly icNumber: string | null
  readonly userId: string | null
  readonly profileId: string | null
  readonly profile: Pick<Profile, 'name'> | null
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
