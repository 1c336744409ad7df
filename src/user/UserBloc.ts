import type { User } from '../api/User'
import { ALL_VEHICLES, type DashboardEvFilterBean, WITHOUT_EV } from '../model/DashboardEvFilterBean'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { match } from '../qel/core/QELStringUtil'
import { loadProfile, removeProfile, saveProfile } from './SealedProfile'
import { readSealed, saveSealed, sealPlain } from './sealedPreferences'

const DESIGNATION = 'designation'
const LAST_USER = 'lastUser'
/** Where earlier versions of the app kept the same in clear. */
const PLAIN_LAST_USER = 'lastLoggedInID'
export const HEAD_OFFICE = 'HQ08'

/** Read once at start-up and kept at hand, since every screen and query asks who the user is. */
let signedIn: User | null = null

/** Reads who is signed in from the device; null when nobody is. */
export async function getLoggedInProfile(): Promise<User | null> {
  signedIn ??= await loadProfile()
  return signedIn
}

/** The same without waiting, once start-up has read it. */
export function getQuickProfile(): User | null {
  return signedIn
}

/** The record comes last: if the app ends on the way, nobody is signed in, and the tables are known to be this user's. */
export async function saveLoggedInProfile(user: User): Promise<void> {
  const pref = QELSharedPref.get()
  await Promise.all([pref.save(DESIGNATION, user.profile?.designation ?? ''), saveSealed(LAST_USER, identityOf(user))])
  await pref.remove(PLAIN_LAST_USER)
  await saveProfile(user)
  signedIn = user
}

export async function removeLoggedInProfile(): Promise<void> {
  signedIn = null
  await removeProfile()
}

/** What tells one user of this device from another. */
export function identityOf(user: User): string {
  return user.icNumber || user.userId || ''
}

/**
 * Whether the user is the one whose data the device holds. Someone unknown counts as another one. Fails when the key
 * store does.
 */
export async function isLastUser(user: User): Promise<boolean> {
  const last = (await readSealed(LAST_USER)) ?? QELSharedPref.get().getString(PLAIN_LAST_USER)
  return match(identityOf(user) || null, last)
}

/** To be called before anybody can sign in. */
export async function sealLastUser(): Promise<void> {
  await sealPlain(PLAIN_LAST_USER, LAST_USER).catch((error) => {
    logQEL('UserBloc', `The last user stays in clear until the next start : ${errorText(error)}`)
  })
}

/** What decides on what the signed-in user sees and may do: the role, the dealer and the price lists. */
export function getStanding(): string {
  const { profile } = signedIn ?? {}
  const role = [profile?.designation, profile?.evCarSalesperson, signedIn?.isCSM]
  const dealer = [profile?.dealerCode, signedIn?.dealerCode]
  const { priceListCode, specialPriceListCode, govPriceListCode, tourismPriceListCode } = signedIn ?? {}
  return JSON.stringify([role, dealer, priceListCode, specialPriceListCode, govPriceListCode, tourismPriceListCode])
}

/** A role follows from the user's designation, whatever its letter case. */
function isAnyOf(...designations: string[]): boolean {
  const own = QELSharedPref.get().getString(DESIGNATION)
  return designations.some((designation) => match(designation, own))
}

const ADVISERS = ['Sales Advisor', 'Sales Supervisor']
const MANAGERS = ['Sales Manager', 'Branch Manager', 'General Manager']

export const isSA = () => isAnyOf(...ADVISERS)
export const isSM = () => isAnyOf(...MANAGERS)
/** Whether a designation is that of somebody who works for a dealer. */
export const isDealersStaff = (designation: string) =>
  [...ADVISERS, ...MANAGERS].some((each) => match(each, designation))
export const isTM = () => isAnyOf('Top Management')
export const isAM = () => isAnyOf('Area Manager')
export const isRM = () => isAnyOf('Regional Manager')
export const isDO = () => isAnyOf('Dealer Owner')
/** The roles whose home is the management dashboard. */
export const isTMScreen = () => isTM() || isRM() || isAM() || isDO()

/** Sells to companies. */
export const isCSM = () => signedIn?.isCSM === true
export const isHQ08 = () => signedIn?.profile?.dealerCode === HEAD_OFFICE
export const isEvCarSalesperson = () => signedIn?.profile?.evCarSalesperson === true
/** What the user's lists show at first. */
export const getOwnEvFilter = (): DashboardEvFilterBean => (isEvCarSalesperson() ? ALL_VEHICLES : WITHOUT_EV)
export const hasIPayInfo = () => Boolean(signedIn?.iPay88MerchantCode && signedIn.iPay88MerchantKey)

/** Whose figures the dashboards ask the server for. */
export function getReferenceId(user: User): string | null {
  if (isTMScreen()) return user.profileId
  return isSM() ? user.dealerCode : 'none'
}
