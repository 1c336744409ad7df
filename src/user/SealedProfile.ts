import { type User, UserEnt } from '../api/User'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { readSealed, saveSealed } from './sealedPreferences'

/** The signed-in user's record as it is kept on the device, sealed since it carries the session and merchant keys. */
const PROFILE = 'loggedInProfile'

export function saveProfile(user: User): Promise<void> {
  return saveSealed(PROFILE, JSON.stringify(UserEnt.toJson(user)))
}

/** Null when nobody is signed in, or when the record can no longer be read. */
export async function loadProfile(): Promise<User | null> {
  try {
    const text = await readSealed(PROFILE)
    return text ? UserEnt.toEntity(JSON.parse(text)) : null
  } catch (error) {
    logQEL('UserBloc', `The signed-in user cannot be read : ${errorText(error)}`)
    return null
  }
}

export function removeProfile(): Promise<void> {
  return QELSharedPref.get().remove(PROFILE)
}
