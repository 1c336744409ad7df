const MONTHS = 7 * 12

/** The year of a month in a bar that shows seven years from a first one. */
export function getYearFromIndex(index: number, firstYear: number): number {
  return index >= 0 && index < MONTHS ? firstYear + Math.floor(index / 12) : firstYear
}
