import { sampleAdvisers } from './advisers'
import type { DealerCode } from './dealers'
import { salesManagerOf, sampleUsers } from './users'

/** The sample user with most customers, whom people try first. */
export const ADVISER = '900101145678'
/** The one who sells electric cars. */
export const ELECTRIC_ADVISER = '951212141133'
/** The one who sells to companies. */
export const CORPORATE_ADVISER = '891111141122'

/** Somebody with customers. */
export interface Seller {
  userId: string
  icNumber: string
  name: string
  dealerCode: DealerCode
  sellsElectricCars: boolean
  /** How many customers they have, compared with others. Who can sign in has most, so that there is something to see. */
  share: number
}

/** The advisers, and the sales managers, who sell a little too. */
export function sampleSellers(): Seller[] {
  // Who has not signed in yet has no customers.
  const shares = new Map(sampleUsers().map(({ userId, isPasswordReset }) => [userId, isPasswordReset === 0 ? 0 : 7]))
  const advisers = sampleAdvisers().map((adviser) => ({
    ...toSeller(adviser),
    share: adviser.icNumber === ADVISER ? 25 : (shares.get(adviser.userId) ?? 2),
  }))
  return [...advisers, ...sampleManagers()]
}

export function sampleManagers(): Seller[] {
  return sampleUsers()
    .filter(({ profile }) => profile?.designation === 'Sales Manager')
    .map((user) => ({ ...toSeller(user), share: 2 }))
}

/** Who gives leads to a dealer's advisers. */
export function managerOf(dealerCode: DealerCode): Seller {
  const { ic } = salesManagerOf(dealerCode)
  return sampleManagers().find(({ icNumber }) => icNumber === ic) as Seller
}

type Staff = Pick<ReturnType<typeof sampleAdvisers>[number], 'userId' | 'icNumber' | 'dealerCode' | 'profile'>

function toSeller({ userId, icNumber, dealerCode, profile }: Staff) {
  return {
    userId: userId ?? '',
    icNumber: icNumber ?? '',
    name: profile?.name ?? '',
    dealerCode: dealerCode as DealerCode,
    sellsElectricCars: profile?.evCarSalesperson ?? false,
  }
}
