import type { ComponentType } from 'react'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import type { DataResult } from '../../qel/core/DataResult'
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
import { getBookingSteps } from '../bookingSteps'
import { BookingInfoCard } from '../summary/BookingInfoCard'
import { CompanyCard } from '../summary/CompanyCard'
import { IndividualCard } from '../summary/IndividualCard'
import { PriceModelCard } from '../summary/PriceModelCard'
import { PurchaserCard } from '../summary/PurchaserCard'
import type { CardProps } from '../summary/SummaryCard'
import { BookingDetailsStep } from './BookingDetailsStep'
import { CompanyDetailsStep } from './CompanyDetailsStep'
import { FleetVehiclesStep } from './FleetVehiclesStep'
import { IndividualDetailsStep } from './IndividualDetailsStep'
import { PurchaserDetailsStep } from './PurchaserDetailsStep'
import { SummaryStep } from './SummaryStep'
import { VehicleDetailsStep } from './VehicleDetailsStep'

export interface BookingStep {
  readonly step: BookingFlowStep
  readonly Content: ComponentType<StepProps>
  /** Says the first thing that is missing or wrong. */
  readonly check: (booking: BookingBean) => DataResult
  /** What the summary shows of the step. It has none itself. */
  readonly Card: ComponentType<CardProps> | null
}

/** Most steps need the booking alone. */
export interface StepProps {
  readonly booking: BookingBean
  /** All steps, for the summary. */
  readonly steps: readonly BookingStep[]
  /** Leads the user to a step. */
  readonly onEdit: (step: BookingFlowStep) => void
}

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
