import { SpecFieldEnt, SpecGroupEnt, SpecValueEnt } from '../api/specifications'
import {
  AccessoryEnt,
  BrandModelEnt,
  ColorEnt,
  ModelGroupEnt,
  ModelTypeEnt,
  PriceEnt,
  PriceTypeEnt,
} from '../api/vehicles'
import { BOOLEAN, type RecordOf } from '../qel/core/QELEnt'
import { table } from '../qel/database/QELDBEntityMapper'
import { columnsOf } from './columnsOf'

export const ModelGroupDBEnt = table('ModelGroup', {
  ...columnsOf(ModelGroupEnt, 'modelGroupId'),
  evStatus: BOOLEAN, // the server does not tell it yet
})
export interface ModelGroupDB extends RecordOf<typeof ModelGroupDBEnt> {}

export const ModelTypeDBEnt = table('ModelType', columnsOf(ModelTypeEnt, 'modelTypeCode'))
export interface ModelTypeDB extends RecordOf<typeof ModelTypeDBEnt> {}

export const PriceDBEnt = table('Price', columnsOf(PriceEnt, 'priceId'))
export interface PriceDB extends RecordOf<typeof PriceDBEnt> {}

/** Without a key: empty the table before filling it. */
export const PriceTypeDBEnt = table('PriceType', columnsOf(PriceTypeEnt))
export interface PriceTypeDB extends RecordOf<typeof PriceTypeDBEnt> {}

export const AccessoryDBEnt = table('Accessory', columnsOf(AccessoryEnt, 'id'))
export interface AccessoryDB extends RecordOf<typeof AccessoryDBEnt> {}

export const ColorDBEnt = table('Color', columnsOf(ColorEnt, 'id'))
export interface ColorDB extends RecordOf<typeof ColorDBEnt> {}

export const SpecGroupDBEnt = table('SpecGroup', columnsOf(SpecGroupEnt, 'specGroupId'))
export interface SpecGroupDB extends RecordOf<typeof SpecGroupDBEnt> {}

export const SpecFieldDBEnt = table('SpecField', columnsOf(SpecFieldEnt, 'specFieldId'))
export interface SpecFieldDB extends RecordOf<typeof SpecFieldDBEnt> {}

/** Without a key: empty the table before filling it. */
export const SpecValueDBEnt = table('SpecValue', columnsOf(SpecValueEnt))
export interface SpecValueDB extends RecordOf<typeof SpecValueDBEnt> {}

export const BrandModelDBEnt = table('BrandModel', columnsOf(BrandModelEnt, 'model'))
export interface BrandModelDB extends RecordOf<typeof BrandModelDBEnt> {}
