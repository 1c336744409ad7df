import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { ModelGroupDB, ModelTypeDB } from '../../db/vehicles'
import { toCents } from '../../qel/core/QELMoneyUtil'
import { getQuickProfile } from '../../user/UserBloc'
import { type CarModelBean, sellingPriceOf, variantOf } from './CarModelBean'

/** A model that the user's dealer sells. */
export interface OfferedModel {
  readonly group: ModelGroupDB
  /** Those with a price, the cheapest first. */
  readonly variants: readonly [CarModelBean, ...CarModelBean[]]
}

/** What the user's dealer sells at the prices of a list, by the models' names. */
export async function getOfferedModels(priceListCode: string | null): Promise<OfferedModel[]> {
  const [groups, types, prices] = await Promise.all([
    readRows(SyncServiceDB.getOfferedModelGroups()),
    readRows(SyncServiceDB.getOfferedModelTypes(getQuickProfile()?.dealerCode)),
    readRows(SyncServiceDB.getPricesOfList(priceListCode)),
  ])
  const priceOf = new Map(prices.map((price) => [price.modelTypeCode, price]))
  const typesOf = new Map<string | null, ModelTypeDB[]>()
  for (const type of types) typesOf.set(type.modelGroupId, [...(typesOf.get(type.modelGroupId) ?? []), type])

  return groups.flatMap((group) => {
    const [cheapest, ...others] = (typesOf.get(group.modelGroupId) ?? [])
      .map((type) => variantOf(group, type, priceOf.get(type.modelTypeCode)))
      .filter(({ sellingPrice }) => toCents(sellingPrice) !== null)
      .sort(bySellingPrice)
    return cheapest ? [{ group, variants: [cheapest, ...others] }] : []
  })
}

/** As numbers: as texts, 104,900 comes before 98,900. */
export function bySellingPrice(one: CarModelBean, other: CarModelBean): number {
  return sellingPriceOf(one) - sellingPriceOf(other)
}
