import { BOOLEAN, DATE_ISO, LIST_STRING, type RecordOf, record, STRING } from '../qel/core/QELEnt'

/** A model; its variants say whether they are electric. */
export const ModelGroupEnt = record('ModelGroup', {
  modelGroupId: STRING,
  modelGroupDesc: STRING,
  status: STRING,
  image: STRING, // the picture's file name
  brochureLink: STRING,
})
export interface ModelGroup extends RecordOf<typeof ModelGroupEnt> {}

/** A variant of a model. */
export const ModelTypeEnt = record('ModelType', {
  modelTypeCode: STRING,
  modelTypeDesc: STRING,
  type: STRING,
  fuel: STRING,
  transmission: STRING,
  cc: STRING,
  yearModel: STRING,
  bodyType: STRING,
  make: STRING,
  wheelBase: STRING,
  assemblyType: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  status: STRING, // "1" while it may be offered
  modelGroupId: STRING,
  dealerInvolved: LIST_STRING, // the codes of the dealers who sell it
  showStatus: STRING, // "1" when pick-lists show it
  allDealers: STRING, // "1" when every dealer sells it
  evStatus: BOOLEAN,
})
export interface ModelType extends RecordOf<typeof ModelTypeEnt> {}

/**
 * What a variant costs in one price list, as decimal texts. Some charges depend on the buyer: they come for people,
 * for companies (comp…) and for foreigners (fgn…).
 */
export const PriceEnt = record('Price', {
  priceId: STRING,
  sellingPrice: STRING,
  insurancePremium: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  status: STRING,
  modelTypeCode: STRING,
  priceListCode: STRING,
  roadTax: STRING,
  registrationFee: STRING,
  numberPlate: STRING,
  gstTaxCode: STRING, // the tax rate in percent
  insuranceStampDuty: STRING,
  ownershipEndorsementFee: STRING,
  sumInsured: STRING,
  compRoadTax: STRING,
  compRegistrationFee: STRING,
  compNumberPlate: STRING,
  compOwnershipEndorsementFee: STRING,
  adminHandlingCharges: STRING,
  fgnRoadTax: STRING,
  fgnRegistrationFee: STRING,
  fgnNumberPlate: STRING,
  fgnOwnershipEndorsementFee: STRING,
})
export interface Price extends RecordOf<typeof PriceEnt> {}

/** A price list. */
export const PriceTypeEnt = record('PriceType', {
  priceListCode: STRING,
  priceListDesc: STRING,
  status: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  numberPlate: STRING,
  compNumberPlate: STRING,
  fgnNumberPlate: STRING,
  ownershipEndorsementFee: STRING,
  compOwnershipEndorsementFee: STRING,
  fgnOwnershipEndorsementFee: STRING,
  adminHandlingCharges: STRING,
  registrationFee: STRING,
  registrationFeeFrom1501: STRING,
  compRegistrationFee: STRING,
  fgnRegistrationFee: STRING,
  fgnRegistrationFee1501To3000: STRING,
  fgnRegistrationFeeFrom3001: STRING,
  sequenceNo: STRING,
})
export interface PriceType extends RecordOf<typeof PriceTypeEnt> {}

/** A colour of a variant. The same code stands under every variant that has the colour. */
export const ColorEnt = record('Color', {
  id: STRING,
  colorCode: STRING,
  colorDesc: STRING,
  interiorColorCode: STRING,
  interiorColorDesc: STRING,
  status: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  modelTypeCode: STRING,
  deleted_at: DATE_ISO,
})
export interface Color extends RecordOf<typeof ColorEnt> {}

/** Something that can be added to the cars of a model. */
export const AccessoryEnt = record('Accessory', {
  id: STRING,
  partNumber: STRING,
  description: STRING,
  dealerNetPrice: STRING,
  customerPrice: STRING,
  retailPrice: STRING, // what customers pay; may hold thousands commas
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  status: STRING,
  modelGroupId: STRING,
  deleted_at: DATE_ISO,
  accessoryType: STRING, // "3" is window tint
})
export interface Accessory extends RecordOf<typeof AccessoryEnt> {}

/** A car of any maker, to describe what people drive now. */
export const BrandModelEnt = record('BrandModel', {
  model: STRING,
  brand: STRING,
  status: STRING,
})
export interface BrandModel extends RecordOf<typeof BrandModelEnt> {}
