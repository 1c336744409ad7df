import { ChevronLeft, ChevronRight, type LucideIcon } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import layout from '../../widgets/layout.module.css'
import type { VehicleBean } from '../price/VehicleBean'
import styles from './FleetStepper.module.css'
import { VehicleLine } from './VehicleLine'

interface FleetStepperProps {
  readonly vehicles: readonly VehicleBean[]
  /** Which of them is shown, counted from 0. */
  readonly position: number
  readonly onMove: (position: number) => void
}

/** One car of a fleet, between the arrows that lead to the others. */
export function FleetStepper({ vehicles, position, onMove }: FleetStepperProps) {
  const vehicle = vehicles[position]
  const arrow = (label: string, Icon: LucideIcon, to: number) => (
    <QELButton
      className={styles.arrow}
      aria-label={label}
      disabled={to < 0 || to >= vehicles.length}
      onPress={() => onMove(to)}
    >
      <Icon size={28} />
    </QELButton>
  )
  return (
    <fieldset className={styles.row} aria-label={`Vehicle ${position + 1} of ${vehicles.length}`}>
      {arrow('Previous Vehicle', ChevronLeft, position - 1)}
      <div aria-live="polite">
        {vehicle && (
          <div key={position} className={layout.appearing}>
            <VehicleLine vehicle={vehicle} />
          </div>
        )}
      </div>
      {arrow('Next Vehicle', ChevronRight, position + 1)}
    </fieldset>
  )
}
