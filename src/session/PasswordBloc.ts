import { AuthenticationService } from '../api/AuthenticationService'
import type { DataResult } from '../qel/core/DataResult'
import { md5 } from '../qel/core/md5'

/** What a first password must have. */
export const PASSWORD_RULES = [
  { title: '8 characters', pattern: /^.{8}/ },
  { title: 'A number', pattern: /\d/ },
  { title: 'A capital letter', pattern: /[A-Z]/ },
  { title: 'A small letter', pattern: /[a-z]/ },
]

export function isGoodPassword(password: string): boolean {
  return PASSWORD_RULES.every(({ pattern }) => pattern.test(password))
}

/** Has the server send a new password to the user's e-mail address. */
export function forgotPassword(nric: string): Promise<DataResult<unknown>> {
  return AuthenticationService.forgotPasswordUser({ nric })
}

/** Takes the place of the password that the user was given. */
export function resetPassword(password: string): Promise<DataResult<unknown>> {
  return AuthenticationService.resetPasswordUser({ newpass: md5(password) })
}

export function changePassword(current: string, next: string): Promise<DataResult<unknown>> {
  return AuthenticationService.changePasswordUser({ param: btoa(md5(next) + md5(current)) })
}
