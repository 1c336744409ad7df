import { readRows } from '../db/readRows'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'

/** Makes a pick-list of rows. Taken for an empty list, one that cannot be read would make every stored answer unknown. */
export async function readList<Row, T>(
  query: Promise<Row[] | null>,
  entryOf: (row: Row) => AppDropdownSelectionBean<T>,
): Promise<AppDropdownSelectionBean<T>[]> {
  return (await readRows(query)).map(entryOf)
}
