import { BOOLEAN, DATE_ISO, INTEGER, OBJECT, type RecordOf, record, STRING } from '../qel/core/QELEnt'

/** A member of a dealer's or the head office's staff. */
export const ProfileEnt = record('Profile', {
  profileId: STRING,
  userGroupId: STRING,
  name: STRING,
  callingName: STRING,
  gender: STRING,
  contactStatus: STRING,
  icNumber: STRING,
  dealerCode: STRING, // "HQ08" is the head office
  department: STRING,
  designation: STRING, // every role follows from it
  mobileNumber: STRING,
  email: STRING,
  joinedDate: DATE_ISO,
  transferredDate: DATE_ISO,
  lastWorkingDate: DATE_ISO,
  approved: STRING,
  salesManagerId: STRING,
  salesManagerName: STRING,
  superior: STRING,
  status: STRING,
  evCarSalesperson: BOOLEAN,
})
export interface Profile extends RecordOf<typeof ProfileEnt> {}

/** Who is signed in. */
export const UserEnt = record('UserDetail', {
  userId: STRING,
  profileId: STRING,
  icNumber: STRING,
  dealerCode: STRING,
  isPasswordReset: INTEGER, // 0 until the user has chosen a password
  status: INTEGER,
  dealerName: STRING,
  regionId: STRING,
  priceListCode: STRING,
  specialPriceListCode: STRING,
  govPriceListCode: STRING,
  tourismPriceListCode: STRING,
  profile: OBJECT(ProfileEnt),
  token: STRING, // the session key
  url: STRING, // a survey; such a user fills it in instead of using the app
  iPay88MerchantCode: STRING,
  iPay88MerchantKey: STRING,
  isCSM: BOOLEAN, // sells to companies
})
export interface User extends RecordOf<typeof UserEnt> {}

/** A sales adviser of the user's dealer. */
export const SAEnt = record('SA', {
  userId: STRING,
  profileId: STRING,
  icNumber: STRING,
  dealerCode: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  status: STRING,
  profile: OBJECT(ProfileEnt),
})
export interface SA extends RecordOf<typeof SAEnt> {}
