import { BOOLEAN, OBJECT, type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { UserEnt } from './User'

export const LoginRequestEnt = record('LoginRequest', {
  username: STRING,
  password: STRING, // its MD5 digest
  deviceId: STRING,
})
export interface LoginRequest extends RecordOf<typeof LoginRequestEnt> {}

export const UserLoginEnt = record('UserLogin', { user: OBJECT(UserEnt) })
export interface UserLogin extends RecordOf<typeof UserLoginEnt> {}

export const ResetPasswordRequestEnt = record('ResetPasswordRequest', {
  newpass: STRING, // its MD5 digest
})
export interface ResetPasswordRequest extends RecordOf<typeof ResetPasswordRequestEnt> {}

export const ChangePasswordRequestEnt = record('ChangePasswordRequest', {
  param: STRING, // Base64 of the new password's MD5 digest followed by the old one's
})
export interface ChangePasswordRequest extends RecordOf<typeof ChangePasswordRequestEnt> {}

export const ForgotPasswordRequestEnt = record('ForgotPasswordRequest', { nric: STRING })
export interface ForgotPasswordRequest extends RecordOf<typeof ForgotPasswordRequestEnt> {}

export const RegisterGcmRequestEnt = record('RegisterGcmRequest', {
  regId: STRING, // the push provider's id of this device
  deviceId: STRING,
  deviceOs: STRING,
})
export interface RegisterGcmRequest extends RecordOf<typeof RegisterGcmRequestEnt> {}

export const UpdateSettingRequestEnt = record('UpdateSettingRequest', {
  settingKey: STRING, // only "enable_notification"
  settingValue: STRING, // "true" or "false"
})
export interface UpdateSettingRequest extends RecordOf<typeof UpdateSettingRequestEnt> {}

export const GetSettingResponseEnt = record('GetSettingResponse', {
  settingValue: STRING,
})
export interface GetSettingResponse extends RecordOf<typeof GetSettingResponseEnt> {}

export const CheckSignatureEnt = record('CheckSignature', {
  exist: BOOLEAN,
})
export interface CheckSignature extends RecordOf<typeof CheckSignatureEnt> {}

export const ContactUsRequestEnt = record('ContactUsRequest', {
  types: STRING, // "feedback" or "support"
  title: STRING,
  message: STRING,
  supportType: STRING,
})
export interface ContactUsRequest extends RecordOf<typeof ContactUsRequestEnt> {}

export const ContactUsEnt = record('ContactUs', {
  referenceNumber: STRING,
})
export interface ContactUs extends RecordOf<typeof ContactUsEnt> {}
