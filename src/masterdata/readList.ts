import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'

/**
 * Makes a pick-list of rows. One that cannot be read is an error: taken for an empty list, it would make every stored
 * answer an unknown one.
 */
export async function readList<Row, T>(
  query: Promise<readonly Row[] | null>,
  entryOf: (row: Row) => AppDropdownSelectionBean<T>,
): Promise<AppDropdownSelectionBean<T>[]> {
  const rows = await query
  if (!rows) throw new Error('A pick-list cannot be read')
  return rows.map(entryOf)
}
