/** The rows of a query. One that failed is an error: its rows are not none, they are unknown. */
export async function readRows<Row>(query: Promise<Row[] | null>): Promise<Row[]> {
  const rows = await query
  if (!rows) throw new Error('A table cannot be read')
  return rows
}
