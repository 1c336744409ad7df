import { ChevronRight, CircleAlert, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { formatMoney } from '../../qel/core/QELMoneyUtil'
import { QELImage } from '../../qel/media/QELImage'
import { QELButton } from '../../qel/ui/QELButton'
import layout from '../../widgets/layout.module.css'
import { getVehicleCodes } from '../price/getVehicle'
import { useCarNames } from '../price/useCarNames'
import type { VehicleBean } from '../price/VehicleBean'
import styles from './FleetVehicleItem.module.css'
import { useSwipeAway } from './useSwipeAway'

interface FleetVehicleItemProps {
  readonly vehicle: VehicleBean
  /** What it still lacks. */
  readonly fault: string | null
  readonly onEdit: () => unknown
  readonly onRemove: () => void
}

/** One car of a fleet. A tap opens its form, a swipe takes it off the list. */
export const FleetVehicleItem = observer(function FleetVehicleItem({
  vehicle,
  fault,
  onEdit,
  onRemove,
}: FleetVehicleItemProps) {
  const swipe = useSwipeAway(onRemove)
  const { picture, variant, color } = useCarNames(vehicle)
  const name = variant ?? ''
  const hasPrice = getVehicleCodes(vehicle).modelTypeCode !== null // without a car there are fees at most
  return (
    <li className={styles.place}>
      <div className={`${layout.card} ${styles.card}`} {...swipe}>
        <QELButton className={styles.car} onPress={onEdit}>
          <QELImage
            address={picture ?? ''}
            alt=""
            height={40}
            fit="contain"
            errorWidget={<CircleAlert className={styles.missing} size={20} />}
          />
          <span className={styles.facts}>
            <span>{name}</span>
            <strong className={styles.color}>{color}</strong>
            {hasPrice && (
              <strong className={styles.price}>RM {formatMoney(vehicle.vehiclePricing.totalSalesPrice)}</strong>
            )}
            {fault && <span className={styles.fault}>{fault}</span>}
          </span>
          <ChevronRight className={styles.arrow} size={24} />
        </QELButton>
      </div>
      <QELButton className={styles.remove} aria-label={`Remove ${name || 'this vehicle'}`} onPress={onRemove}>
        <Trash2 size={20} />
      </QELButton>
    </li>
  )
})
