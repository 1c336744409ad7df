import { expect } from '@playwright/test'

/** Prints how many times as long something takes as what it is compared with, and fails when that is too long. */
export function budget(what: string, times: number[], comparedTimes: number[], most: number) {
  const ratio = median(times) / median(comparedTimes)
  const measured = `${median(times).toFixed(1)} ms to ${median(comparedTimes).toFixed(1)} ms`
  console.log(`${what}: ${ratio.toFixed(2)} × (${measured}), at most ${most} ×`)
  expect.soft(ratio, what).toBeLessThanOrEqual(most)
}

function median(times: number[]): number {
  const sorted = [...times].sort((a, b) => a - b)
  return sorted[Math.floor(sorted.length / 2)] ?? Number.NaN
}
