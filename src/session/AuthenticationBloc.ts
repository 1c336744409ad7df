import { AuthenticationService } from '../api/AuthenticationService'
import { LoginRequestEnt, type UserLogin } from '../api/account'
import { holdSessionKey, removeSessionKey, saveSessionKey } from '../api/SessionKey'
import { getDeviceInfo } from '../device/DeviceInformation'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText } from '../qel/core/logQEL'
import { md5 } from '../qel/core/md5'
import { match } from '../qel/core/QELStringUtil'
import { clearAllRecords, dropLateAnswers } from '../sync/synchronise'
import {
  getLastLoggedInID,
  getLoggedInProfile,
  identityOf,
  removeLoggedInProfile,
  saveLoggedInProfile,
} from '../user/UserBloc'

/** Signs the user in and keeps who it is. A refusal changes nothing on the device. */
export async function fetchLogin(password: string, identityNumber: string): Promise<DataResult<UserLogin>> {
  try {
    const request = LoginRequestEnt.newInstance({
      username: identityNumber,
      password: md5(password),
      deviceId: (await getDeviceInfo())?.uuid ?? null,
    })
    const result = await AuthenticationService.login(request)
    if (!result.success) return result
    const user = result.data?.user
    if (!user) return failed('Please try again')

    await logout()
    if (user.url) {
      // Who only fills in a survey never sees the data on the device, so it stays for its owner.
      holdSessionKey(user.token ?? '')
      return succeeded({ user })
    }
    if (!match(identityOf(user), getLastLoggedInID()) && !(await clearAllRecords())) {
      return failed("The previous user's data could not be removed. Please try again.")
    }
    await saveLoggedInProfile(user)
    await saveSessionKey(user.token ?? '')
    return succeeded({ user })
  } catch (error) {
    return failed(`Could not connect to server. Error: ${errorText(error)}`)
  }
}

export async function isLoggedIn(): Promise<boolean> {
  return (await getLoggedInProfile()) !== null
}

/** What is stored of the user's work stays for the next sign-in of the same person. */
export async function logout(): Promise<void> {
  dropLateAnswers()
  await Promise.all([removeSessionKey(), removeLoggedInProfile()])
}

/** Signs the user out for good: nothing of them stays on the device. False when something does. */
export async function clearData(): Promise<boolean> {
  await logout()
  return clearAllRecords()
}
