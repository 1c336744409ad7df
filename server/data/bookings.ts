import type { NormalBookingRequest } from '../../src/api/NormalBookingRequest'
import type { Wire } from '../Wire'
import { type Buyer, companyBuyer, officialBuyer, ownerBuyer, personBuyer, specialBuyer } from './buyers'
import { type Company, knownCompanies } from './companies'
import { type Contact, describePerson, knownContacts } from './contacts'
import { daily } from './daily'
import { daysSince } from './moments'
import { preBookings } from './preBookings'
import { type Random, random } from './random'
import { rareSales } from './rareSales'
import { book, type Sale, WAITING } from './sale'
import { sampleSellers } from './sellers'
import { isLarge } from './size'

export type Booking = Wire<NormalBookingRequest>

/** As many as a manager must be able to go through. */
const LARGE_COUNT = 5000

// The bookings of each seller go through these and WAITING in turn, so that there are some in every status.
const ON_THE_WAY = ['TULM_SM_APPROVED', 'ALO', 'NEW', 'WIP', 'PEN', 'RNW']
const SETTLED = ['REG', 'REG', 'VID', 'REG', 'REG', 'REG', 'REJ', 'REG']

export const sampleBookings = daily<Booking>(() => {
  const sellers = new Map(sampleSellers().map((seller, position) => [seller.userId, { ...seller, position }]))
  const counts = new Map<string, number>()
  const count = (name: string) => {
    const before = counts.get(name) ?? 0
    counts.set(name, before + 1)
    return before
  }

  const sales = [...knownContacts(), ...knownCompanies()].flatMap((contact) => {
    const seller = sellers.get(contact.salesPersonId ?? '')
    if (!seller || !(isCustomer(contact) || (isHot(contact) && count(`hot ${seller.userId}`) % 2 === 0))) return []

    const chance = random(`booking of ${contact.leadId}`)
    const known = daysSince(contact.createdDate)
    const daysAgo = isCustomer(contact) ? chance.int(Math.min(known, 2), known) : chance.int(0, Math.min(known, 12))
    const turn = count(seller.userId)
    const isFleet = 'companyName' in contact ? turn % 3 !== 1 : turn % 8 === 3
    const buyer = 'companyName' in contact ? companyBuyer(contact, chance) : buyerInTurn(turn, contact, chance)
    const steps = isHot(contact) ? WAITING : daysAgo < 35 ? ON_THE_WAY : SETTLED
    const status = steps[(count(`${seller.userId} ${steps[0]}`) + seller.position) % steps.length] as string
    return book(
      {
        seller,
        buyer,
        status,
        turn,
        isElectric: contact.evStatus === true,
        daysAgo,
        size: isFleet ? chance.int(2, 4) : 1,
      },
      chance,
    )
  })
  const others = isLarge ? manyBookings() : regularSales()
  return [...sales, ...preBookings(), ...rareSales(), ...others].map(numbered)
})

function numbered(booking: Booking, index: number): Booking {
  const isOnline = booking.onlineBookingId !== null
  return {
    ...booking,
    bookingNo: `BK${100_001 + index}`,
    bookingReferenceNo: isOnline ? `WEB${90_001 + index}` : `TR${700_001 + index}`,
    ...(isOnline && { onlineBookingId: String(90_001 + index), trackingRefNo: `TRK${90_001 + index}` }),
  }
}

const isCustomer = ({ leadStatus }: Contact | Company) => leadStatus === 'CUSTOMER' || leadStatus === 'SALES WON'
const isHot = ({ leadStatus, convertedDate }: Contact | Company) => leadStatus === 'HOT' && convertedDate !== null

/** Most buy for themselves. */
function buyerInTurn(turn: number, contact: Contact, chance: Random): Buyer {
  switch (turn % 8) {
    case 3:
      return ownerBuyer(contact, chance)
    case 5:
      return officialBuyer(contact, chance)
    case 6:
      return specialBuyer(contact)
    default:
      return personBuyer(contact)
  }
}

/** One after the other month most advisers sell something, so that a team comes near its target. */
function regularSales(): Booking[] {
  const chance = random('regular sales')
  const sales = sampleSellers()
    .filter(({ share }) => share > 0)
    .flatMap((seller) =>
      Array.from({ length: 6 }, (_, month) => month).flatMap((month) =>
        Array.from({ length: chance.pick([0, 1, 1, 1, 2]) }, () => ({
          seller,
          daysAgo: month * 30 + chance.int(0, 29),
        })),
      ),
    )
  return toStrangers('regular', sales)
}

/** Of one dealer, and so of one manager. */
function manyBookings(): Booking[] {
  const chance = random('many bookings')
  const sellers = sampleSellers().filter(({ dealerCode, share }) => dealerCode === 'KT01' && share > 0)
  const sales = Array.from({ length: LARGE_COUNT }, () => ({
    seller: chance.pick(sellers),
    daysAgo: chance.int(0, 300),
  }))
  return toStrangers('many', sales)
}

/** Cars for people who are in nobody's contacts: an adviser may book without picking one. */
function toStrangers(name: string, sales: Pick<Sale, 'seller' | 'daysAgo'>[]): Booking[] {
  return sales.flatMap(({ seller, daysAgo }, index) => {
    const leadId = `${name}-${index + 1}`
    const chance = random(leadId)
    const steps = daysAgo < 7 ? WAITING : daysAgo < 35 ? ON_THE_WAY : SETTLED
    const isElectric = seller.sellsElectricCars && index % 2 === 0
    const sale = {
      seller,
      buyer: personBuyer({ ...describePerson(leadId, seller.dealerCode, isElectric), leadId }),
      status: chance.pick(steps),
      turn: index,
      isElectric,
      daysAgo,
      size: 1,
    }
    return book(sale, chance).map((booking) => ({ ...booking, leadId: null }))
  })
}
