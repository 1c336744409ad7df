import { color } from '../../model/color'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { getPercentage } from '../figures/achievement'
import { ActualAndTarget } from '../figures/Figure'
import { LabelledBar } from './LabelledBar'
import { PerformanceCard } from './PerformanceCard'
import type { TeamPerfBookingsBean } from './TeamPerfBeans'

/** How many cars somebody sold, or had registered, of how many they should. */
export function LITeamPerfBookings({ bean, onItemClick }: QELListItemProps<TeamPerfBookingsBean>) {
  const { name, designation, bookingStatus, actualBookings, targetBookings, isLast } = bean
  return (
    <PerformanceCard name={name} designation={designation} onPress={isLast ? undefined : () => onItemClick()}>
      <LabelledBar
        label={bookingStatus === 'NEW' ? 'Bookings' : 'Registrations'}
        color={color('leadWon')}
        percentage={getPercentage(actualBookings, targetBookings)}
      />
      <ActualAndTarget actual={actualBookings} target={targetBookings} />
    </PerformanceCard>
  )
}
