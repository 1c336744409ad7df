import { fadeAway } from '../../qel/ui/fadeAway'
import { isCSM } from '../../user/UserBloc'
import { FleetStepper } from '../../vehicles/fleet/FleetStepper'
import { usePosition } from '../../vehicles/fleet/usePosition'
import { VehicleLine } from '../../vehicles/fleet/VehicleLine'
import { PriceSheet } from '../../vehicles/price/PriceSheet'
import { AppDetail } from '../../widgets/cards/AppDetail'
import layout from '../../widgets/layout.module.css'
import type { QuotationBean } from '../QuotationBean'
import { QuotationStatusStrip } from './QuotationStatusStrip'
import styles from './QuotationViewDetailsContent.module.css'

/** The car of a quotation with its price; of a fleet, one car at a time. */
export function QuotationViewDetailsContent({ quotation }: { quotation: QuotationBean }) {
  const { quotationType, fleetVehicles } = quotation
  const [position, move] = usePosition(fleetVehicles)
  const isFleet = quotationType === 'FLEET'
  const vehicle = (isFleet && fleetVehicles[position]) || quotation.vehicle
  return (
    <>
      <section className={`${layout.card} ${styles.car}`}>
        <h2>{isCSM() ? 'Quotation Status' : 'Vehicle Model & Price Detail'}</h2>
        {isFleet ? (
          <FleetStepper vehicles={fleetVehicles} position={position} onMove={move} />
        ) : (
          <VehicleLine vehicle={vehicle} />
        )}
        {isCSM() && <QuotationStatusStrip quotation={quotation} />}
      </section>
      <div key={position} ref={fadeAway} className={styles.price}>
        <PriceSheet className={layout.card} vehicle={vehicle} type="QUOTATION" />
        {isCSM() && (
          <dl className={`${layout.card} ${layout.details}`}>
            <AppDetail label="Remark" text={vehicle.remarks} />
          </dl>
        )}
      </div>
    </>
  )
}
