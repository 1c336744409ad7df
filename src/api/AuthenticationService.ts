import type { DataResult } from '../qel/core/DataResult'
import { java, PLEASE_TRY_AGAIN, php } from './AppWebService'
import {
  type ChangePasswordRequest,
  ChangePasswordRequestEnt,
  type ForgotPasswordRequest,
  ForgotPasswordRequestEnt,
  type LoginRequest,
  LoginRequestEnt,
  type RegisterGcmRequest,
  RegisterGcmRequestEnt,
  type ResetPasswordRequest,
  ResetPasswordRequestEnt,
  type UserLogin,
  UserLoginEnt,
} from './account'

export const AuthenticationService = {
  /** Says who the user is. Keeping the session key is up to the caller. */
  async login(request: LoginRequest): Promise<DataResult<UserLogin>> {
    const options = { data: UserLoginEnt, withSessionKey: false, needsStatus200: true }
    const result = await java.post('login', LoginRequestEnt.toJson(request), options)
    return { ...result, message: result.message ?? PLEASE_TRY_AGAIN }
  },

  registerGcm: (request: RegisterGcmRequest) => php.post('registerGcm', RegisterGcmRequestEnt.toJson(request)),

  resetPasswordUser: (request: ResetPasswordRequest) =>
    php.post('resetPassword', ResetPasswordRequestEnt.toJson(request)),

  changePasswordUser: (request: ChangePasswordRequest) =>
    php.post('changePassword', ChangePasswordRequestEnt.toJson(request)),

  forgotPasswordUser: (request: ForgotPasswordRequest) =>
    php.post('forgotPassword', ForgotPasswordRequestEnt.toJson(request)),
}
