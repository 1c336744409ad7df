import { SyncServiceDB } from '../db/SyncServiceDB'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { compareTexts } from '../qel/core/compareTexts'
import { readList } from './readList'

type Order = (a: AppDropdownSelectionBean, b: AppDropdownSelectionBean) => number

/**
 * A pick-list that the server maintains, by the type of its rows. Every call reads it anew, so that it is always the one
 * of the last synchronisation.
 */
export function configList(type: string, order: Order = byNumber): () => Promise<AppDropdownSelectionBean[]> {
  return async () => {
    const rows = SyncServiceDB.getConfigs(type, { orderBy: 'id' })
    const entries = await readList(rows, ({ id, value, extra }) => entry(id, value, { subValue: extra }))
    return entries.sort(order)
  }
}

/** By the entries' codes: 2 comes before 10. */
function byNumber(a: AppDropdownSelectionBean, b: AppDropdownSelectionBean): number {
  const difference = Number(a.value) - Number(b.value)
  return Number.isNaN(difference) ? compareTexts(a.value, b.value) : difference
}

export function byText(a: AppDropdownSelectionBean, b: AppDropdownSelectionBean): number {
  return compareTexts(a.title, b.title)
}
