import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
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
  return (await readColors(modelTypeCode)).map(colorEntry)
}

async function readColors(modelTypeCode: string | null | undefined): Promise<CarColorBean[]> {
  return modelTypeCode ? (await readRows(SyncServiceDB.getColorsByModelTypeId(modelTypeCode))).map(colorBeanFromDB) : []
}

interface StoredVehicle {
  readonly modelTypeCode: string | null
  readonly exteriorColor: string | null
  /** A booking keeps the price that was agreed. */
  readonly isBooked?: boolean
}

/**
 * The car that a record names by the codes of its variant and colour, also when they are no longer offered.
 * Unless it is booked, it comes with today's usual price.
 */
export async function getVehicle({ modelTypeCode, exteriorColor, isBooked }: StoredVehicle): Promise<VehicleBean> {
  const vehicle = Object.assign(new VehicleBean(), { modelTypeCode, exteriorColor })
  const type = await SyncServiceDB.getModelTypeByCode(modelTypeCode)
  const group = type && (await SyncServiceDB.getModelGroupById(type.modelGroupId))
  if (!group) return vehicle
  const price = isBooked ? null : await SyncServiceDB.getPrice(modelTypeCode, getPriceListCode())
  const colors = await readColors(modelTypeCode)
  const color = colors.find(({ colorCode }) => colorCode === exteriorColor)
  return Object.assign(vehicle, {
    model: modelOf(group, type.evStatus),
    variant: variantOf(group, type, price),
    color: color ?? (exteriorColor ? { id: null, colorCode: exteriorColor, colorDesc: exteriorColor } : null),
  })
}

/** What a record keeps of a car. One that the device does not know keeps the codes that it came with. */
export function getVehicleCodes({ variant, color, modelTypeCode, exteriorColor }: VehicleBean) {
  if (!variant) return { modelTypeCode, exteriorColor }
  return { modelTypeCode: variant.modelTypeCode, exteriorColor: color?.colorCode ?? null }
}
