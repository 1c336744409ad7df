import { observer } from 'mobx-react-lite'
import { FleetStepper } from '../../vehicles/fleet/FleetStepper'
import { usePosition } from '../../vehicles/fleet/usePosition'
import { VehicleLine } from '../../vehicles/fleet/VehicleLine'
import { PriceSheet } from '../../vehicles/price/PriceSheet'
import layout from '../../widgets/layout.module.css'
import { Agreement } from './Agreement'
import { FleetCarFacts } from './FleetCarFacts'
import styles from './PriceModelCard.module.css'
import { type CardProps, SummaryCard } from './SummaryCard'

/** The car with its price, of a fleet one at a time, and what the customer agrees to. */
export const PriceModelCard = observer(function PriceModelCard({ booking, onEdit }: CardProps) {
  const { isFleet, vehicles } = booking
  const [position, move] = usePosition(vehicles)
  const vehicle = vehicles[position]
  return (
    <SummaryCard title="Vehicle Model & Price Details" onEdit={onEdit}>
      {vehicle && (
        <>
          <div className={styles.car}>
            {isFleet ? (
              <FleetStepper vehicles={vehicles} position={position} onMove={move} />
            ) : (
              <VehicleLine vehicle={vehicle} />
            )}
          </div>
          <div key={position} className={layout.appearing}>
            {isFleet && <FleetCarFacts booking={booking} vehicle={vehicle} />}
            <PriceSheet vehicle={vehicle} type="BOOKING" className={styles.price} />
          </div>
        </>
      )}
      <Agreement booking={booking} isSent={!onEdit} />
    </SummaryCard>
  )
})
