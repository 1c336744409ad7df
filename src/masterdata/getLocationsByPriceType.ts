import { SyncServiceDB } from '../db/SyncServiceDB'
import type { PriceTypeDB } from '../db/vehicles'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { readList } from './readList'

/** Where a car can be registered. Each place has a price list, which is the entry's payload. */
export function getLocationsByPriceType(): Promise<AppDropdownSelectionBean<PriceTypeDB>[]> {
  return readList(SyncServiceDB.getPriceTypeList(), (list) =>
    entry(list.priceListCode, list.priceListDesc, { payload: list }),
  )
}
