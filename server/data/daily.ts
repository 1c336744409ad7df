/**
 * Sample rows that take a while to make. They are made once a day, since they are dated around today; so they are the
 * same after each reset, and all that refers to them agrees.
 */
export function daily<Row>(make: () => Row[]): () => Row[] {
  let madeOn = ''
  let rows: Row[] = []
  return () => {
    const today = new Date().toDateString()
    if (madeOn !== today) rows = make()
    madeOn = today
    return [...rows]
  }
}
