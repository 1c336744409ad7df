import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { type CarColorBean, colorBeanFromDB, colorEntry } from './CarColorBean'
import { type CarModelBean, variantEntry } from './CarModelBean'
import { CAR_TABLES, fetchMissingCars } from './carTables'
import { bySellingPrice, getOfferedModels } from './getOfferedModels'
import { getPriceListCode } from './getPriceListCode'
import type { SaleTerms } from './SaleTerms'

// What the user's dealer sells. Everything is read from the device at every call, so that it is as new as the tables.

/** The models, each as its cheapest variant, the cheapest model first. */
export async function getCatalogueList(terms: SaleTerms | null = null): Promise<CarModelBean[]> {
  const models = await getOfferedModels(getPriceListCode(terms))
  return models.map(({ variants: [cheapest] }) => cheapest).sort(bySellingPrice)
}

/** The same as a list on a screen. */
export function getCarModelBeanListing(terms: SaleTerms | null = null): SyncedListBloc<CarModelBean> {
  return new SyncedListBloc({
    tables: CAR_TABLES,
    read: () => getCatalogueList(terms),
    choose: (models) => models,
    synchronise: fetchMissingCars,
  })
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

/** The colours that a variant can be ordered in. */
export async function getColorsListByModelType(
  modelTypeCode: string | null | undefined,
): Promise<AppDropdownSelectionBean<CarColorBean>[]> {
  if (!modelTypeCode) return []
  const colors = await readRows(SyncServiceDB.getColorsByModelTypeId(modelTypeCode))
  return colors.map((color) => colorEntry(colorBeanFromDB(color)))
}
