import { type RecordOf, record, STRING } from '../qel/core/QELEnt'

export const CityEnt = record('City', {
  id: STRING,
  cityCode: STRING,
  cityDesc: STRING,
  state: STRING, // the state's name
  status: STRING,
})
export interface City extends RecordOf<typeof CityEnt> {}

/** Tells the city of a postcode. */
export const PostcodeMappingEnt = record('PostcodeMapping', {
  id: STRING,
  postcode: STRING,
  cityCode: STRING,
  stateCode: STRING,
  status: STRING,
})
export interface PostcodeMapping extends RecordOf<typeof PostcodeMappingEnt> {}

export const CountryCodeEnt = record('CountryCode', {
  id: STRING,
  name: STRING,
  countryCode: STRING, // the telephone prefix
})
export interface CountryCode extends RecordOf<typeof CountryCodeEnt> {}

/** An entry of a pick-list that the server defines, or a setting. */
export const ConfigEnt = record('Config', {
  id: STRING,
  type: STRING, // the pick-list or setting
  value: STRING, // the text people see
  status: STRING,
  extra: STRING, // what else the entry stands for
})
export interface Config extends RecordOf<typeof ConfigEnt> {}

/** The dealer's account at the payment gateway. */
export const DealerMerchantEnt = record('DealerMerchant', {
  iPay88MerchantCode: STRING,
  iPay88MerchantKey: STRING,
})
export interface DealerMerchant extends RecordOf<typeof DealerMerchantEnt> {}

/** A sub-dealer. */
export const DealerEnt = record('Dealer', {
  dealerCode: STRING, // of the dealer above it
  subDealerCode: STRING, // its own
  subDealerName: STRING,
})
export interface Dealer extends RecordOf<typeof DealerEnt> {}
