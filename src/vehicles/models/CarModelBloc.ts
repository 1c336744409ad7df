import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { ColorDB, ModelGroupDB, ModelTypeDB, PriceDB } from '../../db/vehicles'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import type { SaleTerms } from '../price/SaleTerms'
import { VehicleBean } from '../price/VehicleBean'
import { type CarColorBean, colorBeanFromDB, colorEntry } from './CarColorBean'
import { type CarModelBean, modelOf, variantEntry, variantOf } from './CarModelBean'
import { bySellingPrice, getOfferedModels } from './getOfferedModels'
import { getPriceListCode } from './getPriceListCode'

// What the user's dealer sells. Everything is read from the device at every call, so that it is as new as the tables.

/** The models, each as its cheapest variant, the cheapest model first. */
export async function getCatalogueList(terms: SaleTerms | null = null): Promise<CarModelBean[]> {
  const models = await getOfferedModels(getPriceListCode(terms))
  return models.map(({ variants: [cheapest] }) => cheapest).sort(bySellingPrice)
}

/** The same as a list on a screen. */
export function getCarModelBeanListing(terms: SaleTerms | null = null): QELListViewBloc<CarModelBean> {
  return QELListViewBloc.from(() => getCatalogueList(terms))
}

/** The variants of a model with their prices, the cheapest first. */
export async function getVariantListByGroup(
  modelGroupId: string | null | undefined,
  terms: SaleTerms | null = null,
): Promise<AppDropdownSelectionBean<CarModelBean>[]> {
  if (!modelGroupId) return []
  const models = await getOfferedModels(getPriceListCode(terms))
  const model = models.find(({ group }) => group.modelGroupId === modelGroupId)
  return model?.variants.map(variantEntry) ?? []
}

/** The colours that a variant comes in. */
export async function getColorsListByModelType(
  modelTypeCode: string | null | undefined,
): Promise<AppDropdownSelectionBean<CarColorBean>[]> {
  if (!modelTypeCode) return []
  const colors = await readRows(SyncServiceDB.getColorsByModelTypeId(modelTypeCode))
  return colors.map((color) => colorEntry(colorBeanFromDB(color)))
}

interface StoredVehicle {
  readonly modelTypeCode: string | null
  readonly exteriorColor: string | null
  /** A booking keeps the price that was agreed. */
  readonly isBooked?: boolean
}

/** What the device knows of a car. */
interface KnownVehicle {
  readonly type: ModelTypeDB | null | undefined
  readonly group: ModelGroupDB | null | undefined
  readonly color?: ColorDB
  readonly price?: PriceDB | null
}

/**
 * The car that a record names by the codes of its variant and colour, also when they are no longer offered.
 * Unless it is booked, it comes with today's usual price.
 */
export async function getVehicle(stored: StoredVehicle): Promise<VehicleBean> {
  const { modelTypeCode, exteriorColor, isBooked } = stored
  const type = await SyncServiceDB.getModelTypeByCode(modelTypeCode)
  const group = type && (await SyncServiceDB.getModelGroupById(type.modelGroupId))
  if (!group) return vehicleOf(stored, { type, group })
  const price = isBooked ? null : await SyncServiceDB.getPrice(modelTypeCode, getPriceListCode())
  const colors = await readRows(SyncServiceDB.getColorsByModelTypeId(modelTypeCode))
  return vehicleOf(stored, { type, group, color: colors.find(({ colorCode }) => colorCode === exteriorColor), price })
}

export type FindBookedVehicle = (stored: StoredVehicle) => VehicleBean

/** The same for the booked cars of a whole list, for which the tables are read once. */
export async function findBookedVehicles(): Promise<FindBookedVehicle> {
  const [types, groups, colors] = await Promise.all([
    readRows(SyncServiceDB.getModelTypes()),
    readRows(SyncServiceDB.getModelGroup()),
    readRows(SyncServiceDB.getColors()),
  ])
  const typeOf = new Map(types.map((type) => [type.modelTypeCode, type]))
  const groupOf = new Map(groups.map((group) => [group.modelGroupId, group]))
  const nameOf = (modelTypeCode: string | null, colorCode: string | null) => `${modelTypeCode}\n${colorCode}`
  const colorOf = new Map(colors.map((color) => [nameOf(color.modelTypeCode, color.colorCode), color]))
  return (stored) => {
    const type = typeOf.get(stored.modelTypeCode)
    const group = type && groupOf.get(type.modelGroupId)
    return vehicleOf(stored, { type, group, color: colorOf.get(nameOf(stored.modelTypeCode, stored.exteriorColor)) })
  }
}

function vehicleOf(
  { modelTypeCode, exteriorColor }: StoredVehicle,
  { type, group, color, price }: KnownVehicle,
): VehicleBean {
  const vehicle = Object.assign(new VehicleBean(), { modelTypeCode, exteriorColor })
  if (!type || !group) return vehicle
  return Object.assign(vehicle, {
    model: modelOf(group, type.evStatus),
    variant: variantOf(group, type, price),
    color: (color && colorBeanFromDB(color)) ?? (exteriorColor ? unknownColor(exteriorColor) : null),
  })
}

const unknownColor = (code: string): CarColorBean => ({ id: null, colorCode: code, colorDesc: code })

/** What a record keeps of a car. One that the device does not know keeps the codes that it came with. */
export function getVehicleCodes({ variant, color, modelTypeCode, exteriorColor }: VehicleBean) {
  if (!variant) return { modelTypeCode, exteriorColor }
  return { modelTypeCode: variant.modelTypeCode, exteriorColor: color?.colorCode ?? null }
}
