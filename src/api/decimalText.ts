/** A number as the server wants some of them: as text that always has a point, such as "25.0" or "38.33". */
export function decimalText(number: number): string {
  return Number.isInteger(number) ? `${number}.0` : `${number}`
}
