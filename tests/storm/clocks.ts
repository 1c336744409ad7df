import { vi } from 'vitest'

export const MALAYSIA = 'Asia/Kuala_Lumpur'
/** By how many milliseconds the phone's clock is ahead. */
let ahead = 0

/** All clocks are right, and stand until they are moved on. */
export function startClocks() {
  ahead = 0
  process.env.TZ = MALAYSIA
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: new Date(2024, 2, 5, 9) })
}

export const trueTime = () => Date.now() - ahead

/** Sets the phone's clock and zone. Whoever waits goes on as before. */
export function setClock(milliseconds: number, zone: string) {
  vi.setSystemTime(trueTime() + milliseconds)
  ahead = milliseconds
  process.env.TZ = zone
}

/** The server's clock is right, and its texts are in Malaysia's time wherever the phone is. */
export function byServersClock<T>(work: () => T): T {
  const [before, zone = MALAYSIA] = [ahead, process.env.TZ]
  if (!before && zone === MALAYSIA) return work()
  setClock(0, MALAYSIA)
  try {
    return work()
  } finally {
    setClock(before, zone)
  }
}
