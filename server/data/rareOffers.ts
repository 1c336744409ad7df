import type { Customer, Offer } from './quotations'
import { random } from './random'
import { WITHDRAWN } from './range'
import { ADVISER, CORPORATE_ADVISER, ELECTRIC_ADVISER } from './sellers'

type RareOffer = Partial<Offer> & Pick<Customer, 'createdBy' | 'isCompany'>

/** What is offered now and then, at least once by somebody who can sign in. */
const RARE: RareOffer[] = [
  { createdBy: ADVISER, isCompany: false, size: 3 },
  { createdBy: ADVISER, isCompany: false, hasMoved: true },
  { createdBy: ELECTRIC_ADVISER, isCompany: false },
  { createdBy: CORPORATE_ADVISER, isCompany: true, status: 'PENDING APPROVAL', size: 3 },
  { createdBy: CORPORATE_ADVISER, isCompany: true, status: 'APPROVED', size: 2 },
  { createdBy: CORPORATE_ADVISER, isCompany: true, status: 'REJECTED', size: 2 },
  { createdBy: CORPORATE_ADVISER, isCompany: true, status: 'REJECTED', car: WITHDRAWN },
  // Whom people try first has a list to scroll.
  ...Array<RareOffer>(5).fill({ createdBy: ADVISER, isCompany: false }),
]

export function rareOffers(customers: Customer[]): Offer[] {
  return RARE.map(({ createdBy, isCompany, ...rare }, index) => {
    const id = `rare-offer-${index + 1}`
    const theirs = customers.filter((each) => each.createdBy === createdBy && each.isCompany === isCompany)
    return {
      id,
      customer: random(id).pick(theirs),
      status: 'APPROVED',
      daysAgo: index,
      size: 1,
      hasMoved: false,
      ...rare,
    }
  })
}
