import { hideSecret } from '../core/loadSecret'
import { errorText, logQEL } from '../core/logQEL'

export const ACCESS_TOKEN = 'brovlet_access_token'
export const REFRESH_TOKEN = 'brovlet_refresh_token'

/** Has no token lie in clear from the app's start on, also where nobody asks for it. */
export async function hideTokens(): Promise<void> {
  await Promise.all([ACCESS_TOKEN, REFRESH_TOKEN].map(hideSecret)).catch((error) => {
    logQEL('QELAuth', `A token stays in clear until the next start : ${errorText(error)}`)
  })
}
