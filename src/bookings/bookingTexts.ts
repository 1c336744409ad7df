import { joinNames } from '../forms/names'
import { isOtherIndustry } from '../forms/others'
import type { Choice } from '../model/AppDropdownSelectionBean'
import { isCompany } from '../model/BookingCategory'
import { BookingStatus } from '../model/BookingStatus'
import type { ContactNumberBean } from '../model/ContactNumberBean'
import { match, splitByComma } from '../qel/core/QELStringUtil'
import type { BookingBean } from './BookingBean'
import { isElectric } from './isElectric'

export function individualContactInfo(booking: BookingBean): string {
  return lines(
    describeNumber('mobile', booking.mobileContact),
    describeNumber('home', booking.homeContact),
    describeNumber('office', booking.officeContact),
    describeNumber('fax', booking.faxContact),
    booking.email && `(email) ${booking.email}`,
  )
}

export function companyContactInfo(booking: BookingBean): string {
  return lines(describeNumber('office', booking.compOfficeContact), describeNumber('fax', booking.compFaxContact))
}

export function purchaserContactInfo(booking: BookingBean): string {
  return lines(
    describeNumber('mobile', booking.purchaserContact, ' )'),
    booking.purchaserEmail && `(email) ${booking.purchaserEmail}`,
  )
}

export function addressInfo(booking: BookingBean): string {
  const { address, address2, address3, postcode, city, state, country } = booking
  return joinAddress([address, address2, address3], postcode, city, state, country)
}

export function companyAddressInfo(booking: BookingBean): string {
  const { compAddress, compAddress2, compAddress3, compPostcode, compCity, compState, compCountry } = booking
  return joinAddress([compAddress, compAddress2, compAddress3], compPostcode, compCity, compState, compCountry)
}

type Delivery = Pick<BookingBean, 'estimatedDeliveryMonth' | 'estimatedDeliveryDay'>

/** Of a booking, or of one car of a fleet. */
export function estimatedDeliveryInfo(
  { estimatedDeliveryMonth, estimatedDeliveryDay }: Delivery,
  separator = ' ',
): string {
  return `${estimatedDeliveryMonth?.title ?? 'No estimated delivery'}${separator}${estimatedDeliveryDay?.title ?? ''}`
}

type Buyer = Pick<BookingBean, 'category' | 'compName' | 'firstName' | 'lastName'>

/** Who buys, as lists name it. */
export function getBookingDisplayName(buyer: Buyer): string {
  const name = isCompany(buyer.category?.value) ? buyer.compName : joinNames(buyer)
  return name?.toUpperCase() || '-'
}

/** The dealer's system gives the number, once the approved booking has its letter there. */
export function bookingNoInfo({ bookingStatus, bookingNo }: Pick<BookingBean, 'bookingStatus' | 'bookingNo'>) {
  return bookingStatus === BookingStatus.TULM_SM_APPROVED ? 'Attach LOU in DMS to generate' : bookingNo
}

/** Who hands over the electric cars, as long as there is one. The booking keeps the dealer in case that it comes back. */
export function refDealerInfo(booking: BookingBean): string | null {
  const isNeeded = booking.vehicles.some((car) => isElectric(booking, car) !== false)
  return isNeeded ? (booking.refDealer?.label ?? null) : null
}

/** Whether the tax number of a company's purchaser is asked for. A private fleet has that of the buyer. */
export function isPurchaserTaxed({ category, isFleet }: BookingBean): boolean {
  return isFleet ? match(category?.value, 'company') : !match(category?.value, 'government')
}

/**
 * Whether postcode, state and city of the company are asked for. The server keeps those of the buyer alone: a private fleet
 * comes back without, and can be corrected as it is.
 */
export function isCompanyPlaceAsked({ category, isFleet, bookingStatus }: BookingBean): boolean {
  return !isFleet || isCompany(category?.value) || bookingStatus === BookingStatus.DRAFT
}

/** The company's industry, in own words where the list has none. */
export function companyIndustryInfo(booking: BookingBean): string | null {
  return (isOtherIndustry(booking.compIndustry) ? booking.compIndustryOther : booking.compIndustry?.title) ?? null
}

/** Whether the customer has yet to sign on a device of their own, so that it can still be changed. */
export function canEditPendingSignature({ bookingStatus, isDigitalSign }: BookingBean): boolean {
  return isDigitalSign && bookingStatus === BookingStatus.TULM_PENDING_SIGNATURE
}

const lines = (...texts: (string | null)[]) => splitByComma(texts, '\n')

function describeNumber(kind: string, number: ContactNumberBean | null, closing = ')'): string | null {
  if (!number?.mobileNo) return null
  const code = number.code?.title
  return splitByComma([`(${kind})`, code && `(${code}${closing}`, number.mobileNo], ' ')
}

function joinAddress(
  streets: (string | null)[],
  postcode: string | null,
  city: Choice,
  state: Choice,
  country: Choice,
) {
  const place = postcode && splitByComma([postcode, city?.title, state?.title], ', \n')
  return splitByComma([...streets, place, country?.title], ',\n')
}
