import { java, php } from './AppWebService'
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
  UserLoginEnt,
} from './account'

export const AuthenticationService = {
  /** Says who the user is. Keeping the session key is up to the caller. */
  login: (request: LoginRequest) =>
    java.post('login', LoginRequestEnt.toJson(request), {
      data: UserLoginEnt,
      withSessionKey: false,
      needsStatus200: true,
    }),

  registerGcm: (request: RegisterGcmRequest) => php.post('registerGcm', RegisterGcmRequestEnt.toJson(request)),

  resetPasswordUser: (request: ResetPasswordRequest) =>
    php.post('resetPassword', ResetPasswordRequestEnt.toJson(request)),

  changePasswordUser: (request: ChangePasswordRequest) =>
    php.post('changePassword', ChangePasswordRequestEnt.toJson(request)),

  forgotPasswordUser: (request: ForgotPasswordRequest) =>
    php.post('forgotPassword', ForgotPasswordRequestEnt.toJson(request)),
}
