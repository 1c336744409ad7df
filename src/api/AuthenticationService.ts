import { java, php } from './AppWebService'
import {
  ChangePasswordRequestEnt,
  ForgotPasswordRequestEnt,
  LoginRequestEnt,
  RegisterGcmRequestEnt,
  ResetPasswordRequestEnt,
  UserLoginEnt,
} from './account'

export const AuthenticationService = {
  /** Says who the user is. Keeping the session key is up to the caller. */
  login: java.posting('login', LoginRequestEnt, {
    data: UserLoginEnt,
    withSessionKey: false,
    judgedBy: 'BOTH',
  }),

  registerGcm: php.posting('registerGcm', RegisterGcmRequestEnt),

  resetPasswordUser: php.posting('resetPassword', ResetPasswordRequestEnt),

  changePasswordUser: php.posting('changePassword', ChangePasswordRequestEnt),

  forgotPasswordUser: php.posting('forgotPassword', ForgotPasswordRequestEnt),
}
