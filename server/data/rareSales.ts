import { differenceInCalendarDays, subYears } from 'date-fns'
import type { Booking } from './bookings'
import { type Buyer, ownerBuyer, personBuyer, traderBuyer } from './buyers'
import { type Contact, describePerson } from './contacts'
import { makeOfficeNumber } from './people'
import { type Random, random } from './random'
import { WITHDRAWN } from './range'
import { book, type Sale } from './sale'
import { ADVISER, ELECTRIC_ADVISER, sampleSellers } from './sellers'

interface RareSale extends Partial<Omit<Sale, 'seller' | 'buyer'>> {
  seller: string
  buyer: (contact: Contact, chance: Random) => Buyer
}

/** What happens now and then, at least once for somebody who can sign in. */
const listRare = (): RareSale[] => [
  // Forgotten: it waits since this month of last year.
  { seller: ADVISER, buyer: personBuyer, daysAgo: differenceInCalendarDays(new Date(), subYears(new Date(), 1)) },
  { seller: ADVISER, buyer: withAllNumbers, status: 'TULM_SM_REJECTED', car: WITHDRAWN },
  { seller: ADVISER, buyer: withAllNumbers, status: 'TULM_PENDING_SIGNATURE' },
  { seller: ADVISER, buyer: traderBuyer, size: 3 },
  { seller: ADVISER, buyer: foreignCompany, status: 'TULM_SM_REJECTED', size: 3 },
  { seller: ELECTRIC_ADVISER, buyer: traderBuyer, isElectric: 'mixed', size: 3 },
  { seller: ELECTRIC_ADVISER, buyer: personBuyer, status: 'TULM_SM_REJECTED', isElectric: true },
  { seller: ELECTRIC_ADVISER, buyer: personBuyer, status: 'PEN', daysAgo: 20 },
  // Approved just now: the manager may still think better of it.
  { seller: ADVISER, buyer: personBuyer, status: 'TULM_SM_APPROVED', daysAgo: 1 },
]

export function rareSales(): Booking[] {
  const sellers = sampleSellers()
  return listRare().flatMap((rare, index) => {
    const seller = sellers.find(({ icNumber }) => icNumber === rare.seller)
    if (!seller) return []
    const leadId = `rare-${index + 1}`
    const chance = random(leadId)
    const contact = describePerson(leadId, seller.dealerCode, rare.isElectric === true)
    const buyer = rare.buyer({ ...contact, leadId } as Contact, chance)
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
