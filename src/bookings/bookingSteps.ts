import type { BookingCategory } from '../model/BookingCategory'
import { BookingFlowStep } from '../model/BookingFlowStep'
import type { BookingType } from '../model/BookingType'

const { BOOKING_DETAILS, INDIVIDUAL_DETAILS, COMPANY_DETAILS, PURCHASER_DETAILS, VEHICLE_DETAILS, SUMMARY_DETAILS } =
  BookingFlowStep

/** The steps of the form. A private fleet asks for the buyer and for the company. */
export function getBookingSteps(type: BookingType, category: BookingCategory | null = null): BookingFlowStep[] {
  const isCompany = category === 'COMPANY' || category === 'GOVERNMENT'
  return [
    BOOKING_DETAILS,
    ...(isCompany ? [] : [INDIVIDUAL_DETAILS]),
    ...(isCompany || type === 'FLEET' ? [COMPANY_DETAILS, PURCHASER_DETAILS] : []),
    VEHICLE_DETAILS,
    SUMMARY_DETAILS,
  ]
}
