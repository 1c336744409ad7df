import { BookingFlowStep } from '../../model/BookingFlowStep'
import type { BookingBean } from '../BookingBean'
import type { BookingStep } from '../bookingSteps'

interface SummaryCardsProps {
  readonly booking: BookingBean
  readonly steps: readonly BookingStep[]
  /** Leads back to a step. A booking that is only looked at has none. */
  readonly onEdit?: (step: BookingFlowStep) => void
}

const AFTER_THE_CUSTOMER: readonly BookingFlowStep[] = [
  BookingFlowStep.BOOKING_DETAILS,
  BookingFlowStep.VEHICLE_DETAILS,
]

/** The whole booking, a card for each step. The customer comes first, though the form begins with the sale. */
export function SummaryCards({ booking, steps, onEdit }: SummaryCardsProps) {
  const placeOf = ({ step }: BookingStep) => AFTER_THE_CUSTOMER.indexOf(step)
  return [...steps]
    .sort((one, other) => placeOf(one) - placeOf(other))
    .map(
      ({ step, Card }) => Card && <Card key={step.value} booking={booking} onEdit={onEdit && (() => onEdit(step))} />,
    )
}
