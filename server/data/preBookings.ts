import { isManager } from '../staff'
import type { Booking } from './bookings'
import { personBuyer } from './buyers'
import { describePerson } from './contacts'
import type { DealerCode } from './dealers'
import { random } from './random'
import { book, online } from './sale'
import { type Seller, sampleManagers, sampleSellers } from './sellers'
import { sampleUsers } from './users'

/** What was paid. Some campaigns take no fee. */
const FEES = ['100.00', '500.00', '100.00', '1500.00', '100.00', null]

/** What customers have booked on the maker's website. Each manager has some to hand out. */
export function preBookings(): Booking[] {
  const managers = sampleUsers().filter(isManager)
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
      sellsElectricCars: false,
      assignBy: index % 2 ? '' : 'superadmin',
    })),
  )
  const assigned = [...advisers, ...advisers].map(({ icNumber, dealerCode, sellsElectricCars }) => ({
    owner: icNumber,
    boss: manager?.icNumber ?? null,
    dealerCode,
    sellsElectricCars,
    assignBy: manager?.userId ?? '',
  }))

  return [...unassigned, ...assigned].flatMap(({ owner, boss, dealerCode: dealer, assignBy, ...adviser }, index) => {
    const leadId = `online-${index + 1}`
    const chance = random(leadId)
    const dealerCode = dealer as DealerCode
    const isElectric = adviser.sellsElectricCars || index % 5 === 2
    const sale = {
      seller: { ...(manager as Seller), icNumber: owner ?? '', dealerCode },
      buyer: personBuyer({ ...describePerson(leadId, dealerCode, isElectric), leadId }),
      status: 'PRE_BOOKING',
      turn: 1,
      isElectric,
      daysAgo: chance.int(0, 8),
      size: 1,
    }
    const fee = FEES[index % FEES.length] ?? null
    return book(sale, chance).map((booking) => ({
      ...booking,
      ...online(fee, new Date(booking.createdDate ?? '')),
      leadId: null,
      // Online, nobody asks for these.
      category: null,
      approveDate: null,
      modifiedDate: booking.createdDate,
      hasBookingFormFile: '0',
      isBookingFormSent: '0',
      salesManagerId: boss,
      assignBy,
      paymentMode: null,
      bookingFeeType: null,
      bookingFee: fee,
      ePaymentAmount: fee,
      testDrive: String(chance.chance(0.5)),
      ...(index % 6 === 1 && UNDECIDED),
    }))
  })
}

/** Who knows the model, but not yet which one of it, and tells little about themselves. */
const UNDECIDED = {
  modelTypeCode: null,
  modelGroup: null,
  exteriorColor: null,
  insurancePremium: null,
  sumInsured: null,
  bookingPrice: null,
  race: null,
  monthlyIncome: null,
}
