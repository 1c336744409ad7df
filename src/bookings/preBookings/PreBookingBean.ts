import type { BookingDB } from '../../db/bookings'
import { withoutDash } from '../../forms/names'
import type { PreBookingType } from '../../model/PreBookingType'
import { dateToString, stringToDate } from '../../qel/core/QELDTUtil'
import { formatMoney, toCents } from '../../qel/core/QELMoneyUtil'
import { match } from '../../qel/core/QELStringUtil'
import { isSM } from '../../user/UserBloc'
import { isPreBooking } from '../bookingRows'
import { getPreBookingType } from './getPreBookingList'

/** What a customer has booked and paid for online, as lists and its page show it. */
export interface PreBookingBean {
  /** The second kind can be ticked. */
  readonly kind: 'PreBookingBean' | 'PreBookingCustomerBean'
  readonly preBookingId: string
  readonly preBookingType: PreBookingType
  readonly customerName: string
  readonly customerEmail: string | null
  readonly customerMobile: string | null
  readonly modelName: string | null
  readonly trackingNo: string | null
  /** Without the currency. */
  readonly preBookingFee: string | null
  readonly paidOn: string | null
  /** The name of the adviser. */
  readonly assignedTo: string | null
  readonly isTestDrive: boolean
  /** Somebody has made a booking of it: it can be neither given away nor booked again. */
  readonly isBooked: boolean
  readonly isEv: boolean
}

/** The names of the advisers by their identity numbers. */
type Advisers = ReadonlyMap<string | null, string | null>

/** Turns a stored row into what is shown. What the customer or the website left out, or wrote in an odd way, is null. */
export function toPreBookingBean(row: BookingDB, advisers?: Advisers): PreBookingBean {
  const preBookingType = (isSM() && getPreBookingType(row)) || 'ASSIGNED'
  const paidDate = row.paidDate ? stringToDate(row.paidDate) : null
  return {
    kind: 'PreBookingBean',
    preBookingId: row.bookingId ?? '',
    preBookingType,
    customerName: withoutDash(row.callingName) || '-',
    customerEmail: row.email,
    customerMobile: row.mobileTelNo && `(${row.mobileCountryCode || '+60'})${row.mobileTelNo}`,
    modelName: row.interestedModels || row.modelGroup,
    trackingNo: row.bookingReferenceNo,
    preBookingFee: toFee(row.preBookFee),
    paidOn: dateToString(paidDate, 'dd MMM yyyy'),
    assignedTo: preBookingType === 'ASSIGNED' ? (advisers?.get(row.salesPersonId) ?? null) : null,
    isTestDrive: match(row.testDrive, 'true'),
    isBooked: !isPreBooking(row),
    isEv: row.evStatus === true,
  }
}

/** The same where a manager ticks it: with the model that is booked, and all that was paid. */
export function toPreBookingCustomerBean(row: BookingDB): PreBookingBean {
  return {
    ...toPreBookingBean(row),
    kind: 'PreBookingCustomerBean',
    modelName: row.modelGroup || row.interestedModels,
    preBookingFee: toFee(row.bookingFee),
  }
}

const toFee = (amount: string | null) => (toCents(amount) === null ? null : formatMoney(amount))
