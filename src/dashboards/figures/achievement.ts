/** How much of a target is reached, in percent. More than all of it is possible; without a target anything is all. */
export function getPercentage(actual: number, target: number): number {
  if (target > 0) return (actual / target) * 100
  return actual > 0 ? 100 : 0
}

/** What a picture can show of it. */
export const toFull = (percentage: number) => Math.max(0, Math.min(percentage, 100))
