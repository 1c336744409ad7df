import type { ComponentType } from 'react'
import { type BookingCategory, isCompany } from '../model/BookingCategory'
import { BookingFlowStep } from '../model/BookingFlowStep'
import type { BookingType } from '../model/BookingType'
import type { DataResult } from '../qel/core/DataResult'
import type { BookingBean } from './BookingBean'
import type { CardProps } from './summary/SummaryCard'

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
