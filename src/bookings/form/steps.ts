import { BookingFlowStep } from '../../model/BookingFlowStep'
import type { BookingBean } from '../BookingBean'
import {
  validateBookingDetail,
  validateCompanyDetail,
  validateFleetVehicles,
  validateIndividualDetail,
  validatePurchaserDetail,
  validateSummary,
  validateVehicleDetail,
} from '../bookingChecks'
import { type BookingStep, getBookingSteps } from '../bookingSteps'
import { BookingInfoCard } from '../summary/BookingInfoCard'
import { CompanyCard } from '../summary/CompanyCard'
import { IndividualCard } from '../summary/IndividualCard'
import { PriceModelCard } from '../summary/PriceModelCard'
import { PurchaserCard } from '../summary/PurchaserCard'
import { BookingDetailsStep } from './BookingDetailsStep'
import { CompanyDetailsStep } from './CompanyDetailsStep'
import { FleetVehiclesStep } from './FleetVehiclesStep'
import { IndividualDetailsStep } from './IndividualDetailsStep'
import { PurchaserDetailsStep } from './PurchaserDetailsStep'
import { SummaryStep } from './SummaryStep'
import { VehicleDetailsStep } from './VehicleDetailsStep'

const { BOOKING_DETAILS, INDIVIDUAL_DETAILS, COMPANY_DETAILS, PURCHASER_DETAILS, VEHICLE_DETAILS, SUMMARY_DETAILS } =
  BookingFlowStep

const STEPS: readonly BookingStep[] = [
  { step: BOOKING_DETAILS, Content: BookingDetailsStep, check: validateBookingDetail, Card: BookingInfoCard },
  { step: INDIVIDUAL_DETAILS, Content: IndividualDetailsStep, check: validateIndividualDetail, Card: IndividualCard },
  { step: COMPANY_DETAILS, Content: CompanyDetailsStep, check: validateCompanyDetail, Card: CompanyCard },
  { step: PURCHASER_DETAILS, Content: PurchaserDetailsStep, check: validatePurchaserDetail, Card: PurchaserCard },
  { step: VEHICLE_DETAILS, Content: VehicleDetailsStep, check: validateVehicleDetail, Card: PriceModelCard },
  { step: SUMMARY_DETAILS, Content: SummaryStep, check: validateSummary, Card: null },
]

/** What a fleet has in place of it. */
const FLEET_STEPS = new Map<BookingFlowStep, Partial<BookingStep>>([
  [VEHICLE_DETAILS, { Content: FleetVehiclesStep, check: validateFleetVehicles }],
])

/** The steps of a booking, in their order. */
export function describeSteps({ bookingType, isFleet, category }: BookingBean): BookingStep[] {
  const wanted = getBookingSteps(bookingType, category?.payload)
  const described = STEPS.filter(({ step }) => wanted.includes(step))
  return isFleet ? described.map((each) => ({ ...each, ...FLEET_STEPS.get(each.step) })) : described
}
