import { addDays, format } from 'date-fns'
import { money } from '../money'
import type { Booking } from './bookings'
import type { Buyer } from './buyers'
import { DEALERS, sampleSubDealers } from './dealers'
import { momentAgo, write } from './moments'
import { type Car, pickCar, quote } from './quote'
import type { Random } from './random'
import { isElectric } from './range'
import { managerOf, type Seller } from './sellers'

export interface Sale {
  seller: Seller
  buyer: Buyer
  status: string
  /** The how many-th sale of the seller. */
  turn: number
  /** Of a mixed fleet only the first car is electric. */
  isElectric: boolean | 'mixed'
  daysAgo: number
  /** How many cars. */
  size: number
  /** One car for all, in place of chance's choice. */
  car?: Car
}

/** What a manager has not decided on, or has sent back. */
export const WAITING = ['TULM_WAIT', 'TULM_WAIT', 'TULM_SM_REJECTED', 'TULM_PENDING_SIGNATURE', 'TULM_WAIT', 'TULM_VID']
const REASONS: Record<string, string> = {
  TULM_SM_REJECTED: 'The identity card cannot be read',
  REJ: 'The loan was not granted',
  VID: 'The customer has changed his mind',
  TULM_VID: 'Entered twice',
}
/** Cars that the maker has already built for somebody. */
const BUILT = ['ALO', 'REG']

/** One booking for each car; those of a fleet share its id. */
export function book(sale: Sale, chance: Random): Booking[] {
  const { seller, buyer, status, daysAgo, size } = sale
  const isFleet = size > 1
  const manager = managerOf(seller.dealerCode)
  const booked = momentAgo(daysAgo, chance)
  const wasApproved = !WAITING.includes(status)
  const registered = status === 'REG' ? momentAgo(Math.max(0, daysAgo - chance.int(14, 45)), chance) : null
  const approved = wasApproved ? momentAgo(Math.max(0, daysAgo - 1), chance) : null
  const changed = registered ?? (approved && approved > booked ? approved : booked)
  const id = `booking-${buyer.leadId}`
  const isCompany = buyer.category === 'COMPANY' || buyer.category === 'GOVERNMENT'
  const priceList = buyer.priceStructure === 'special' ? 'PL03' : 'PL01'
  const refDealer = refDealerOf(seller, chance)
  // Others only finish what a customer has begun online, and there nobody books a fleet.
  const sellsElectric = seller.sellsElectricCars || seller.dealerCode === 'HQ08'
  const electricCars = sale.isElectric === 'mixed' ? 1 : sale.isElectric && (sellsElectric || !isFleet) ? size : 0

  return Array.from({ length: size }, (_, index) => {
    const bookingId = isFleet ? `${id}-${index + 1}` : id
    const car = quote(sale.car ?? pickCar(index < electricCars, chance, seller.dealerCode), chance, {
      priceList,
      isCompany,
    })
    const evStatus = isElectric(car.variant)
    return {
      ...buyer,
      ...payment(seller, sale.turn + index),
      pdpaIndicator: isFleet ? '1' : 'YES',
      bookingId,
      bookingNo: null,
      bookingReferenceNo: null,
      bookingType: isFleet ? 'Fleet' : 'Normal',
      fleetId: isFleet ? `fleet-${buyer.leadId}` : null,
      bookingStatus: status,
      reason: REASONS[status] ?? null,
      salesPersonId: seller.icNumber,
      salesManagerId: manager.icNumber,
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
      evStatus,
      refDealer: evStatus ? refDealer : '',
      bookingPrice: {
        bookingPriceId: `price-${bookingId}`,
        bookingId,
        ...car.price,
        roundingAdjustment: toFiveSen(car.premium),
        createdDate: write(booked),
        createdBy: '',
        modifiedDate: write(booked),
        modifiedBy: null,
        status: '1',
      },
      isDigitalSign: status === 'TULM_PENDING_SIGNATURE' ? '1' : '0',
      hasBookingFormFile: wasApproved ? '1' : '0',
      isBookingFormSent: wasApproved ? '1' : '0',
      ...(evStatus && !sellsElectric ? { ...online('100.00', booked), assignBy: manager.userId } : OFFLINE),
    }
  })
}

const OFFLINE = {
  assignBy: null,
  onlineBookingId: null,
  trackingRefNo: null,
  testDrive: null,
  preBookFee: '0.00',
  paidDate: null,
}

/** What a booking keeps of its beginning on the maker's website. It gets its numbers when all are there. */
export const online = (preBookFee: string | null, booked: Date) => ({
  onlineBookingId: '',
  trackingRefNo: '',
  testDrive: 'false',
  preBookFee,
  paidDate: preBookFee && write(booked),
})

/** What brings a price to the smallest coin. All but the premium comes in whole ringgit. */
function toFiveSen(premium: string): string {
  const sen = Math.round(Number(premium) * 100)
  return money((Math.round(sen / 5) * 5 - sen) / 100)
}

/** In cash, online or both, where the dealer takes online payments. */
function payment({ dealerCode }: Seller, turn: number) {
  const isOnline = DEALERS[dealerCode].merchant !== undefined
  const mode = isOnline ? ['normal', 'e-Payment', 'both'][turn % 3] : 'normal'
  const [bookingFee = '', ePaymentAmount = ''] =
    mode === 'both' ? ['800.00', '500.00'] : mode === 'normal' ? ['500.00', '0.00'] : ['0.00', '500.00']
  return { paymentMode: mode ?? null, bookingFeeType: mode ?? null, bookingFee, ePaymentAmount }
}

/** Electric cars are sold for the head office, which names one of its dealers. */
function refDealerOf({ dealerCode }: Seller, chance: Random): string {
  return dealerCode === 'HQ08' ? chance.pick(DEALERS_OF_HEAD_OFFICE) : dealerCode
}

const DEALERS_OF_HEAD_OFFICE = sampleSubDealers().flatMap(({ dealerCode, subDealerCode }) =>
  dealerCode === 'HQ08' && subDealerCode ? [subDealerCode] : [],
)
