import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { AccessoryDB } from '../../db/vehicles'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { entry } from '../../model/entry'
import { compareTexts } from '../../qel/core/compareTexts'
import type { OptionalAccessoriesBean } from './OptionalAccessoriesBean'

const toBean = (row: AccessoryDB): OptionalAccessoriesBean => ({ ...row, kind: 'OptionalAccessoriesBean' })

/** What can be added to the cars of a model, by name. */
export async function getAccessoriesList(modelGroupId: string | null): Promise<OptionalAccessoriesBean[]> {
  const rows = await readRows(SyncServiceDB.getAccessoriesListByGroupId(modelGroupId))
  const name = ({ description }: AccessoryDB) => description?.toLowerCase() ?? ''
  return rows.sort((one, other) => compareTexts(name(one), name(other))).map(toBean)
}

/** The accessories of some types as a pick-list that tells their prices. */
export async function getAccessoriesTypes(
  modelGroupId: string | null | undefined,
  types: readonly number[],
): Promise<AppDropdownSelectionBean<OptionalAccessoriesBean>[]> {
  if (!modelGroupId) return []
  const rows = await readRows(SyncServiceDB.getAccessoriesListByGroupIdAndTypes(modelGroupId, types))
  return rows.map((row) => {
    const { id, description, retailPrice } = row
    // Two accessories may cost the same: it is the id that tells them apart.
    return entry(id, `${description} (+RM${retailPrice})`, { payload: toBean(row) })
  })
}
