import type { ModelGroupDB } from '../../db/vehicles'
import { pageAddress } from '../../device/WebPage'
import { type DashboardEvFilterBean, passesEvFilter } from '../../model/DashboardEvFilterBean'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { succeeded } from '../../qel/core/DataResult'
import { syncAllMasterData } from '../../sync/masterDataSync'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { type CarModelBean, sellingPriceOf } from '../models/CarModelBean'
import { CAR_TABLES, fetchMissingCars } from '../models/carTables'
import { getOfferedModels } from '../models/getOfferedModels'
import { getPriceListCode } from '../models/getPriceListCode'
import type { VehicleCatalogueBean } from './VehicleCatalogueBean'

/** The models that the user's dealer sells, by name. */
export async function getCatalogueList(evFilter?: DashboardEvFilterBean): Promise<VehicleCatalogueBean[]> {
  const models = await getOfferedModels(getPriceListCode())
  const entries = models.map(({ group, variants: [cheapest] }) => ({
    ...entryOf(group, cheapest),
    name: group.modelGroupDesc,
    evStatus: group.evStatus === true,
  }))
  return entries.filter((entry) => passesEvFilter(evFilter, entry))
}

/** The same as a list on a screen. */
export function getVehicleCatalogueBloc(): SyncedListBloc<VehicleCatalogueBean> {
  return new SyncedListBloc({
    tables: CAR_TABLES,
    read: () => getCatalogueList(),
    choose: (all) => all,
    synchronise: () => syncAllMasterData(),
    comesBackWithPage: true,
  })
}

/** The best that each model has for a budget, the dearest first. */
async function getAllCarModelVariants(budget: number): Promise<VehicleCatalogueBean[]> {
  const models = await getOfferedModels(getPriceListCode())
  const found = models.flatMap(({ group, variants }) => {
    const affordable = variants.filter((variant) => sellingPriceOf(variant) <= budget)
    const [best] = affordable.sort((one, other) => sellingPriceOf(other) - sellingPriceOf(one))
    return best ? [{ ...entryOf(group, best), isVariant: true }] : []
  })
  return found.sort((one, other) => other.price - one.price)
}

/** The same as a list on a screen. The keyword is the budget; without one nothing is found. */
export function getAllCarVariants(search: SearchKeywordBean): SyncedListBloc<VehicleCatalogueBean> {
  return new SyncedListBloc({
    tables: CAR_TABLES,
    read: async () => (search.keyword ? getAllCarModelVariants(Number(search.keyword)) : []),
    choose: (found) => found,
    synchronise: async () => (search.keyword ? fetchMissingCars() : succeeded()),
  })
}

function entryOf({ image, brochureLink }: ModelGroupDB, variant: CarModelBean): VehicleCatalogueBean {
  return {
    kind: 'VehicleCatalogueBean',
    name: variant.variant,
    price: sellingPriceOf(variant),
    image,
    brochureLink: pageAddress(brochureLink)?.href ?? null,
    isVariant: false,
    evStatus: false,
  }
}
