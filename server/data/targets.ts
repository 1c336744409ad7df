import { ownEntry } from '../ownEntry'
import { ADVISER, ELECTRIC_ADVISER } from './sellers'

/** What somebody should reach in a month. */
export interface Targets {
  prospects: number
  testDrives: number
  bookings: number
  registrations: number
}

const USUAL: Targets = { prospects: 2, testDrives: 1, bookings: 2, registrations: 1 }
const NONE: Targets = { prospects: 0, testDrives: 0, bookings: 0, registrations: 0 }

/** By the identity number: who has more customers than most, and who has none yet. */
const OWN: Record<string, Targets> = {
  [ADVISER]: { prospects: 10, testDrives: 4, bookings: 14, registrations: 5 },
  [ELECTRIC_ADVISER]: { prospects: 4, testDrives: 1, bookings: 6, registrations: 2 },
  '880202141111': { prospects: 4, testDrives: 2, bookings: 3, registrations: 2 },
  '000315141166': NONE,
}

/** Managers sell a little by the way, without a target. */
export function targetsOf(icNumber: string | null, role: string | undefined): Targets {
  return role === 'Sales Manager' ? NONE : (ownEntry(OWN, icNumber ?? '') ?? USUAL)
}
