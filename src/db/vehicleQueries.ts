import { and, equals, isNull, oneOf } from '../qel/database/QELDBQuery'
import { database } from './AppDatabase'
import { isActive, isNotWithdrawn, isOffered } from './conditions'
import {
  type AccessoryDB,
  AccessoryDBEnt,
  type BrandModelDB,
  BrandModelDBEnt,
  type ColorDB,
  ColorDBEnt,
  type ModelGroupDB,
  ModelGroupDBEnt,
  type ModelTypeDB,
  ModelTypeDBEnt,
  type PriceDB,
  PriceDBEnt,
  type PriceTypeDB,
  PriceTypeDBEnt,
  type SpecFieldDB,
  SpecFieldDBEnt,
  type SpecGroupDB,
  SpecGroupDBEnt,
  type SpecValueDB,
  SpecValueDBEnt,
} from './vehicles'

/** One model of each brand, own and others'. */
export function getBrands(): Promise<BrandModelDB[] | null> {
  return database().getList(BrandModelDBEnt, { where: isActive, groupBy: 'brand', orderBy: 'brand' })
}

export function getModelsByBrand(brand: string | null): Promise<BrandModelDB[] | null> {
  return database().getList(BrandModelDBEnt, { where: and(equals('brand', brand), isActive), orderBy: 'model' })
}

/** Also those that were withdrawn: contacts still name them. */
export function getModelGroup(): Promise<ModelGroupDB[] | null> {
  return database().getList(ModelGroupDBEnt, { orderBy: 'modelGroupDesc' })
}

export function getOfferedModelGroups(): Promise<ModelGroupDB[] | null> {
  return database().getList(ModelGroupDBEnt, { where: isNotWithdrawn, orderBy: 'modelGroupDesc' })
}

export function getModelGroupById(modelGroupId: string | null): Promise<ModelGroupDB | null> {
  return database().getOne(ModelGroupDBEnt, equals('modelGroupId', modelGroupId))
}

/** The variants that the dealer sells, of all models. */
export function getOfferedModelTypes(dealerCode: string | null | undefined): Promise<ModelTypeDB[] | null> {
  return database().getList(ModelTypeDBEnt, { where: isOffered(dealerCode) })
}

/** Also one that was withdrawn: what was sold still refers to it. */
export function getModelTypeByCode(modelTypeCode: string | null): Promise<ModelTypeDB | null> {
  return database().getOne(ModelTypeDBEnt, equals('modelTypeCode', modelTypeCode))
}

/** What a variant costs in a price list today. */
export async function getPrice(modelTypeCode: string | null, priceListCode: string | null): Promise<PriceDB | null> {
  const where = and(equals('modelTypeCode', modelTypeCode), equals('priceListCode', priceListCode), isNotWithdrawn)
  const prices = await database().getList(PriceDBEnt, { where })
  return prices?.sort(newestFirst)[0] ?? null
}

/** The same, or what it cost last: somebody may have agreed to a variant that was withdrawn since. */
export async function getLastPrice(
  modelTypeCode: string | null,
  priceListCode: string | null,
): Promise<PriceDB | null> {
  const current = await getPrice(modelTypeCode, priceListCode)
  if (current) return current
  const where = and(equals('modelTypeCode', modelTypeCode), equals('priceListCode', priceListCode))
  const prices = await database().getList(PriceDBEnt, { where })
  return prices?.sort(newestFirst)[0] ?? null
}

/** What each variant costs in a price list today. */
export async function getPricesOfList(priceListCode: string | null): Promise<PriceDB[] | null> {
  const prices = await database().getList(PriceDBEnt, {
    where: and(equals('priceListCode', priceListCode), isNotWithdrawn),
  })
  if (!prices) return null
  const current = new Map<string | null, PriceDB>()
  for (const price of prices) {
    const other = current.get(price.modelTypeCode)
    if (!other || newestFirst(price, other) < 0) current.set(price.modelTypeCode, price)
  }
  return [...current.values()]
}

/** Of several prices the newest counts. */
function newestFirst(one: PriceDB, other: PriceDB): number {
  return (
    Number(other.createdDate) - Number(one.createdDate) ||
    // Prices that came together were created in the same second.
    Number(other.modifiedDate) - Number(one.modifiedDate)
  )
}

/** Also one that was withdrawn: interests still refer to it. */
export function getPriceByPriceId(priceId: string | null): Promise<PriceDB | null> {
  return database().getOne(PriceDBEnt, equals('priceId', priceId))
}

/** The price lists. */
export function getPriceTypeList(): Promise<PriceTypeDB[] | null> {
  return database().getList(PriceTypeDBEnt, { where: isNotWithdrawn, orderBy: 'priceListCode' })
}

export function getAccessoriesListByGroupId(modelGroupId: string | null): Promise<AccessoryDB[] | null> {
  return database().getList(AccessoryDBEnt, { where: and(equals('modelGroupId', modelGroupId), isActive) })
}

export function getAccessoriesListByGroupIdAndTypes(
  modelGroupId: string | null,
  accessoryTypes: readonly number[],
): Promise<AccessoryDB[] | null> {
  const isOfType = oneOf('accessoryType', accessoryTypes.map(String))
  return database().getList(AccessoryDBEnt, { where: and(equals('modelGroupId', modelGroupId), isOfType, isActive) })
}

/** The colours that a variant can be ordered in. */
export function getColorsByModelTypeId(modelTypeCode: string | null): Promise<ColorDB[] | null> {
  return database().getList(ColorDBEnt, { where: and(equals('modelTypeCode', modelTypeCode), isNotWithdrawn) })
}

/** Also one that was withdrawn: what was sold still refers to it. One that is offered again has the code twice, and counts. */
export async function getColorByCode(modelTypeCode: string | null, colorCode: string | null): Promise<ColorDB | null> {
  const where = and(equals('modelTypeCode', modelTypeCode), equals('colorCode', colorCode))
  const colors = await database().getList(ColorDBEnt, { where, orderBy: 'status', order: 'DESC' })
  return colors?.[0] ?? null
}

export function getSpecGroup(): Promise<SpecGroupDB[] | null> {
  return database().getList(SpecGroupDBEnt, { where: isNotWithdrawn })
}

export function getSpecField(specGroupId: string | null): Promise<SpecFieldDB[] | null> {
  return database().getList(SpecFieldDBEnt, { where: and(equals('specGroupId', specGroupId), isNotWithdrawn) })
}

export function getSpecValueList(): Promise<SpecValueDB[] | null> {
  return database().getList(SpecValueDBEnt, { where: isNotWithdrawn })
}

/** The specifications of one car. Some models have a single variant, which the server leaves unnamed. */
export function getSpecValuesByModel(
  car: Pick<SpecValueDB, 'model' | 'type' | 'variant'>,
): Promise<SpecValueDB[] | null> {
  const columns = ['model', 'type', 'variant'] as const
  const isOfCar = columns.map((name) => (car[name] === null ? isNull(name) : equals(name, car[name])))
  const where = and(...isOfCar, isNotWithdrawn)
  return database().getList(SpecValueDBEnt, { where })
}
