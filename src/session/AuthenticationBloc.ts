import { AuthenticationService } from '../api/AuthenticationService'
import { LoginRequestEnt, RegisterGcmRequestEnt, type UserLogin } from '../api/account'
import { holdSessionKey, removeSessionKey, saveSessionKey } from '../api/SessionKey'
import { clearCookies } from '../device/Cookies'
import { getDeviceInfo } from '../device/DeviceInformation'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText, logQEL } from '../qel/core/logQEL'
import { md5 } from '../qel/core/md5'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { clearAllRecords } from '../sync/clearAllRecords'
import { dropLateAnswers } from '../sync/conversation'
import {
  getLoggedInProfile,
  getQuickProfile,
  getStanding,
  isLastUser,
  removeLoggedInProfile,
  saveLoggedInProfile,
} from '../user/UserBloc'
import { callOffSession } from './inSession'

/** The survey of someone who only fills in that. Known until the app ends; such a person is never signed in. */
let surveyAddress: string | null = null
/** For which role, dealer and price lists home was last built. */
let homeStanding = ''

/** The one way in: signs the user in and keeps who it is. A refusal changes nothing on the device. */
export async function fetchLogin(password: string, identityNumber: string): Promise<DataResult<UserLogin>> {
  try {
    const request = LoginRequestEnt.newInstance({
      username: identityNumber,
      password: md5(password),
      deviceId: (await getDeviceInfo())?.uuid ?? null,
    })
    await clearCookies() // an answer that came after the last session's end may have brought some
    const result = await AuthenticationService.login(request)
    if (!result.success) return result
    const user = result.data?.user
    if (!user) return failed('Please try again')

    // Before anything is stored of the user: nobody else may find what was left open.
    const isSame = !user.url && (await isLastUser(user))
    if (!isSame) QELNavigator.removeLocked()
    if (!(await removeSession())) return failed('The previous user could not be signed out. Please try again.')
    if (user.url) {
      // Who only fills in a survey never sees the data on the device, so it stays for its owner.
      holdSessionKey(user.token ?? '')
      surveyAddress = user.url
      return succeeded({ user })
    }
    if (!isSame && !(await clearAllRecords())) {
      return failed("The previous user's data could not be removed. Please try again.")
    }
    // Who is signed in counts from the record on, so that it comes last.
    await saveSessionKey(user.token ?? '')
    await saveLoggedInProfile(user)
    return succeeded({ user })
  } catch (error) {
    return failed(`Could not connect to server. Error: ${errorText(error)}`)
  }
}

export async function isLoggedIn(): Promise<boolean> {
  return (await getLoggedInProfile()) !== null
}

/** Whether the server knows the person at the phone, signed in or at a survey. */
export function hasSession(): boolean {
  return getQuickProfile() !== null || surveyAddress !== null
}

/** Whether the person at the phone is here for a survey only. */
export function isSurveyUser(): boolean {
  return surveyAddress !== null
}

export function getSurveyAddress(): string | null {
  return surveyAddress
}

/** Tells the server under which id the push provider reaches the signed-in user on this device. */
export async function registerUserGCM(pushUserId: string): Promise<boolean> {
  const device = await getDeviceInfo()
  const request = RegisterGcmRequestEnt.newInstance({
    regId: pushUserId,
    deviceId: device?.uuid,
    deviceOs: device?.platform.toLowerCase(),
  })
  return (await AuthenticationService.registerGcm(request)).success
}

/** Opens the user's home, unless the session has ended meanwhile. */
export function openHome(): void {
  if (!getQuickProfile()) return
  homeStanding = getStanding()
  QELNavigator.popAllAndPush('Home', {}, { transition: 'FADE' })
}

/** Whether the user has another role, dealer or price list than when home was built. */
export function isHomeOutdated(): boolean {
  return homeStanding !== getStanding()
}

/**
 * The one way out, whoever the session is of. What is stored of the user's work stays for the next sign-in of the same
 * person, but nothing that they wait for goes on. False when a part of the session is still on the device.
 */
export async function logout(): Promise<boolean> {
  callOffSession()
  const [isOut] = await Promise.all([removeSession(), clearCookies()])
  return isOut
}

async function removeSession(): Promise<boolean> {
  surveyAddress = null
  dropLateAnswers()
  const removals = await Promise.allSettled([removeSessionKey(), removeLoggedInProfile()])
  for (const removal of removals) {
    if (removal.status === 'rejected') logQEL('AuthenticationBloc', `Sign-out failed : ${errorText(removal.reason)}`)
  }
  return removals.every(({ status }) => status === 'fulfilled')
}

/** Signs the user out for good: nothing of them stays on the device. False when something does. */
export async function clearData(): Promise<boolean> {
  const isOut = await logout()
  return (await clearAllRecords()) && isOut
}
