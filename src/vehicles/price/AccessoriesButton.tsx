import { CirclePlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AccessoriesButton.module.css'
import { showOptionalAccessories } from './OptionalAccessoriesDialog'
import type { VehicleBean } from './VehicleBean'

/** Opens the accessories of the chosen model. */
export const AccessoriesButton = observer(function AccessoriesButton({ vehicle }: { vehicle: VehicleBean }) {
  const choose = async () => {
    const pricing = vehicle.vehiclePricing
    const chosen = await showOptionalAccessories(vehicle.model?.modelGroupId ?? null, pricing)
    if (chosen) pricing.chooseAccessories(chosen)
  }
  return (
    <QELButton
      className={styles.add}
      aria-label="Add Accessory"
      aria-haspopup="dialog"
      disabled={!vehicle.model}
      onPress={choose}
    >
      <CirclePlus size={22} />
    </QELButton>
  )
})
