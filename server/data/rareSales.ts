import { differenceInCalendarDays, subYears } from 'date-fns'
import type { Booking } from './bookings'
import { type Buyer, ownerBuyer, personBuyer, traderBuyer } from './buyers'
import { type Contact, describePerson } from './contacts'
import { makeCustomer, makeOfficeNumber } from './people'
import { type Random, random } from './random'
import { RANGE } from './range'
import { book, type Sale } from './sale'
import { ADVISER, ELECTRIC_ADVISER, sampleSellers } from './sellers'

interface RareSale extends Partial<Omit<Sale, 'seller' | 'buyer'>> {
  seller: string
  buyer: (contact: Contact, chance: Random) => Buyer
}

const [withdrawn] = RANGE.flatMap((model) =>
  model.variants.filter(({ isWithdrawn }) => isWithdrawn).map((variant) => ({ model, variant })),
)

/** What happens now and then, at least once for somebody who can sign in. */
const listRare = (): RareSale[] => [
  // Forgotten: it waits since this month of last year.
  { seller: ADVISER, buyer: personBuyer, daysAgo: differenceInCalendarDays(new Date(), subYears(new Date(), 1)) },
  { seller: ADVISER, buyer: withAllNumbers, status: 'TULM_SM_REJECTED', car: withdrawn },
  { seller: ADVISER, buyer: withAllNumbers, status: 'TULM_PENDING_SIGNATURE' },
  { seller: ADVISER, buyer: traderBuyer, size: 3 },
  { seller: ADVISER, buyer: foreignCompany, status: 'TULM_SM_REJECTED', size: 3 },
  { seller: ELECTRIC_ADVISER, buyer: traderBuyer, isElectric: 'mixed', size: 3 },
  { seller: ELECTRIC_ADVISER, buyer: personBuyer, status: 'TULM_SM_REJECTED', isElectric: true },
  { seller: ELECTRIC_ADVISER, buyer: personBuyer, status: 'PEN', daysAgo: 20 },
]

export function rareSales(): Booking[] {
  const chance = random('rare sales')
  const sellers = sampleSellers()
  return listRare().flatMap((rare, index) => {
    const seller = sellers.find(({ icNumber }) => icNumber === rare.seller)
    if (!seller) return []
    const customer = makeCustomer(chance, seller.dealerCode)
    const contact = describePerson(customer, chance, rare.isElectric === true)
    const buyer = rare.buyer({ ...contact, leadId: `rare-${index + 1}` } as Contact, chance)
    const sale = {
      status: 'TULM_WAIT',
      isElectric: false,
      daysAgo: index,
      size: 1,
      turn: index,
      ...rare,
      seller,
      buyer,
    }
    return book(sale, chance).map((booking) => ({ ...booking, leadId: null }))
  })
}

function withAllNumbers(contact: Contact, chance: Random): Buyer {
  return personBuyer({
    ...contact,
    salutation: 'Others',
    salutationOther: 'Tengku',
    homeTelNo: makeOfficeNumber(chance),
    homeCountryCode: '+60',
    officeTelNo: makeOfficeNumber(chance),
    officeCountryCode: '+60',
    faxNo: makeOfficeNumber(chance),
    faxCountryCode: '+60',
  })
}

function foreignCompany(contact: Contact, chance: Random): Buyer {
  return {
    ...ownerBuyer(contact, chance),
    compAddress: '38, THANON PHETKASEM',
    compAddress2: 'HAT YAI',
    postcode: '90110',
    cityCode: null,
    state: null,
    country: 'Thailand',
    compOfficeTel: '745550123',
    compOfficeCountryCode: '+66',
    compOfficeFax: '745550124',
    compFaxCountryCode: '+66',
  }
}
