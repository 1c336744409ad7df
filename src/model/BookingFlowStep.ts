import { type CodeOf, codeSet } from './codeSet'

/** The steps of the booking form. A draft remembers where it stopped by the step's `value`. */
export const BookingFlowStep = codeSet('BookingFlowStep', {
  BOOKING_DETAILS: step('bookingDetails', 'Booking Details'),
  INDIVIDUAL_DETAILS: step('individualDetails', 'Individual Details'),
  COMPANY_DETAILS: step('companyDetails', 'Company Details'),
  PURCHASER_DETAILS: step('purchaserDetails', 'Purchaser Details'),
  VEHICLE_DETAILS: step('vehicleDetails', 'Vehicle Model & Price Detail', 'Vehicle Fleet List'),
  SUMMARY_DETAILS: step('summaryDetails', 'Normal Booking Summary', 'Fleet Booking Summary'),
  FLEET_DETAILS: step('fleetDetails', 'bookingDetails'),
})
export type BookingFlowStep = CodeOf<typeof BookingFlowStep>

function step(value: string, title: string, fleetTitle = title) {
  return { value, getTitle: (isFleet: boolean) => (isFleet ? fleetTitle : title) }
}
