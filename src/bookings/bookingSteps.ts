import { type BookingCategory, isCompany } from '../model/BookingCategory'
import { BookingFlowStep } from '../model/BookingFlowStep'
import type { BookingType } from '../model/BookingType'

const { BOOKING_DETAILS, INDIVIDUAL_DETAILS, COMPANY_DETAILS, PURCHASER_DETAILS, VEHICLE_DETAILS, SUMMARY_DETAILS } =
  BookingFlowStep

/** The steps of the form. A private fleet asks for the buyer and for the company. */
export function getBookingSteps(type: BookingType, category: BookingCategory | null = null): BookingFlowStep[] {
  const isPerson = !isCompany(category)
  return [
    BOOKING_DETAILS,
    ...(isPerson ? [INDIVIDUAL_DETAILS] : []),
    ...(isPerson && type === 'NORMAL' ? [] : [COMPANY_DETAILS, PURCHASER_DETAILS]),
    VEHICLE_DETAILS,
    SUMMARY_DETAILS,
  ]
}
