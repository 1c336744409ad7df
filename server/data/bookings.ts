import { addDays, format } from 'date-fns'
import type { NormalBookingRequest } from '../../src/api/NormalBookingRequest'
import type { Wire } from '../Wire'
import { type Buyer, companyBuyer, officialBuyer, ownerBuyer, personBuyer, specialBuyer } from './buyers'
import { type Company, knownCompanies } from './companies'
import { type Contact, describePerson, knownContacts } from './contacts'
import { daily } from './daily'
import { DEALERS, type DealerCode, sampleSubDealers } from './dealers'
import { daysSince, momentAgo, write } from './moments'
import { makeCustomer } from './people'
import { pickCar, quote } from './quote'
import { type Random, random } from './random'
import { managerOf, type Seller, sampleManagers, sampleSellers } from './sellers'
import { sampleUsers } from './users'

export type Booking = Wire<NormalBookingRequest>

// The bookings of each seller go through these in turn, so that there are some in every status.
const WAITING = ['TULM_WAIT', 'TULM_WAIT', 'TULM_SM_REJECTED', 'TULM_PENDING_SIGNATURE', 'TULM_WAIT', 'TULM_VID']
const ON_THE_WAY = ['TULM_SM_APPROVED', 'ALO', 'NEW', 'WIP', 'PEN', 'RNW']
const SETTLED = ['REG', 'REG', 'VID', 'REG', 'REG', 'REG', 'REJ', 'REG']
const REASONS: Record<string, string> = {
  TULM_SM_REJECTED: 'The identity card cannot be read',
  REJ: 'The loan was not granted',
  VID: 'The customer has changed his mind',
  TULM_VID: 'Entered twice',
}
/** Cars that the maker has already built for somebody. */
const BUILT = ['ALO', 'REG']

export const sampleBookings = daily<Booking>(() => {
  const chance = random('bookings')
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
  return [...sales, ...preBookings()].map((booking, index) => ({
    ...booking,
    bookingNo: `BK${100_001 + index}`,
    bookingReferenceNo: booking.bookingReferenceNo ?? `TR${700_001 + index}`,
  }))
})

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

interface Sale {
  seller: Seller
  buyer: Buyer
  status: string
  /** The how many-th sale of the seller. */
  turn: number
  isElectric: boolean
  daysAgo: number
  /** How many cars. */
  size: number
}

/** One booking for each car; those of a fleet share its id. */
function book(sale: Sale, chance: Random): Booking[] {
  const { seller, buyer, status, daysAgo, size } = sale
  const booked = momentAgo(daysAgo, chance)
  const wasApproved = !WAITING.includes(status)
  const registered = status === 'REG' ? momentAgo(Math.max(0, daysAgo - chance.int(14, 45)), chance) : null
  const approved = wasApproved ? momentAgo(Math.max(0, daysAgo - 1), chance) : null
  const changed = registered ?? (approved && approved > booked ? approved : booked)
  const id = `booking-${buyer.leadId}`
  const priceList = buyer.category === 'GOVERNMENT' || buyer.priceStructure === 'special' ? 'PL03' : 'PL01'

  return Array.from({ length: size }, (_, index) => {
    const bookingId = size > 1 ? `${id}-${index + 1}` : id
    const car = quote(pickCar(sale.isElectric, chance), chance, priceList)
    return {
      ...buyer,
      ...payment(seller, sale.turn + index),
      bookingId,
      bookingNo: null,
      bookingReferenceNo: null,
      bookingType: size > 1 ? 'Fleet' : 'Normal',
      fleetId: size > 1 ? `fleet-${buyer.leadId}` : null,
      bookingStatus: status,
      reason: REASONS[status] ?? null,
      salesPersonId: seller.icNumber,
      salesManagerId: managerOf(seller.dealerCode).icNumber,
      bookingDate: write(booked),
      createdDate: write(booked),
      approveDate: approved && write(approved),
      modifiedDate: write(changed),
      registrationDate: registered && write(registered),
      registrationNo: registered && `V${chance.pick(['BQ', 'KH', 'MT', 'PA'])} ${chance.int(1000, 9999)}`,
      chassisNo: BUILT.includes(status) ? `KVR${chance.int(10_000_000, 99_999_999)}` : null,
      modelTypeCode: car.variant.code,
      modelGroup: car.model.name,
      interestedModels: car.model.name,
      exteriorColor: car.colorCode,
      insurancePremium: car.premium,
      sumInsured: car.sumInsured,
      estimatedDeliveryMonth: format(addDays(booked, 40), 'MMMM').toUpperCase(),
      estimatedDeliveryDay: chance.pick(['1ST 10 DAYS', '2ND 10 DAYS', '3RD 10 DAYS']),
      exciseYear: format(booked, 'yyyy'),
      evStatus: sale.isElectric,
      refDealer: sale.isElectric ? chance.pick(subDealersOf(seller.dealerCode)) : '',
      bookingPrice: {
        bookingPriceId: `price-${bookingId}`,
        bookingId,
        ...car.price,
        createdDate: write(booked),
        createdBy: '',
        modifiedDate: write(booked),
        modifiedBy: null,
        status: '1',
      },
      isDigitalSign: '0',
      hasBookingFormFile: wasApproved ? '1' : '0',
      isBookingFormSent: wasApproved ? '1' : '0',
      ...NOT_ONLINE,
    }
  })
}

const NOT_ONLINE = {
  assignBy: null,
  onlineBookingId: null,
  trackingRefNo: null,
  testDrive: null,
  preBookFee: '0.00',
  paidDate: null,
}

/** In cash, online or both, where the dealer takes online payments. */
function payment({ dealerCode }: Seller, turn: number) {
  const isOnline = DEALERS[dealerCode].merchant !== undefined
  const mode = isOnline ? ['normal', 'e-Payment', 'both'][turn % 3] : 'normal'
  const [bookingFee = '', ePaymentAmount = ''] =
    mode === 'both' ? ['800.00', '500.00'] : mode === 'normal' ? ['500.00', '0.00'] : ['0.00', '500.00']
  return { paymentMode: mode ?? null, bookingFeeType: mode ?? null, bookingFee, ePaymentAmount }
}

function subDealersOf(code: string): (string | null)[] {
  const codes = sampleSubDealers().filter(({ dealerCode }) => dealerCode === code)
  return codes.length > 0 ? codes.map(({ subDealerCode }) => subDealerCode) : ['']
}

/** What customers have booked on the maker's website. Each manager has some to hand out. */
function preBookings(): Booking[] {
  const chance = random('pre-bookings')
  const users = sampleUsers()
  const managers = users.filter(({ profile }) => /^(Sales|Branch|General) Manager$/.test(profile?.designation ?? ''))
  const [manager] = sampleManagers()
  // The first are those who can sign in.
  const advisers = sampleSellers()
    .filter(({ dealerCode, share }) => dealerCode === manager?.dealerCode && share > 0)
    .slice(0, 4)

  const unassigned = managers.flatMap(({ icNumber, dealerCode }) =>
    Array.from({ length: 4 }, (_, index) => ({
      owner: icNumber,
      boss: icNumber,
      dealerCode,
      assignBy: index % 2 ? '' : 'superadmin',
    })),
  )
  const assigned = [...advisers, ...advisers].map(({ icNumber, dealerCode }) => ({
    owner: icNumber,
    boss: manager?.icNumber ?? null,
    dealerCode,
    assignBy: manager?.userId ?? '',
  }))

  return [...unassigned, ...assigned].flatMap(({ owner, boss, dealerCode: dealer, assignBy }, index) => {
    const dealerCode = dealer as DealerCode
    const isElectric = index % 5 === 2
    const person = describePerson(makeCustomer(chance, dealerCode), chance, isElectric)
    const contact = { ...person, leadId: `online-${index + 1}` }
    const seller = { ...(manager as Seller), icNumber: owner ?? '', dealerCode }
    const sale = {
      seller,
      buyer: personBuyer(contact),
      status: 'PRE_BOOKING',
      turn: 1,
      isElectric,
      daysAgo: chance.int(0, 8),
      size: 1,
    }
    return book(sale, chance).map((booking) => ({
      ...booking,
      leadId: null,
      // Online, nobody asks for these.
      category: null,
      approveDate: null,
      modifiedDate: booking.createdDate,
      hasBookingFormFile: '0',
      isBookingFormSent: '0',
      salesManagerId: boss,
      assignBy,
      onlineBookingId: String(90_001 + index),
      trackingRefNo: `TRK${90_001 + index}`,
      bookingReferenceNo: `WEB${90_001 + index}`,
      paymentMode: null,
      bookingFeeType: null,
      bookingFee: '100.00',
      ePaymentAmount: '100.00',
      preBookFee: '100.00',
      paidDate: booking.createdDate,
      testDrive: String(chance.chance(0.5)),
    }))
  })
}
