import { Check } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { formatMoney } from '../../qel/core/QELMoneyUtil'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import type { OptionalAccessoriesBean } from '../models/OptionalAccessoriesBean'
import styles from './LIAccessory.module.css'

/** An accessory that a tap adds to the car or takes away. */
export const LIAccessory = observer(function LIAccessory({ bean, list }: QELListItemProps<OptionalAccessoriesBean>) {
  const { description, partNumber, retailPrice } = bean
  const id = `${bean.id}`
  const isSelected = list.checkedMap.has(id)
  const toggle = () => {
    if (!list.checkedMap.delete(id)) list.checkedMap.set(id, bean)
  }
  return (
    <QELButton role="checkbox" aria-checked={isSelected} className={styles.row} scaleFactor={0.2} onPress={toggle}>
      <span className={styles.name}>{description}</span>
      <span className={styles.part}>{partNumber}</span>
      <span className={styles.price}>RM{formatMoney(retailPrice)}</span>
      {isSelected && <Check className={styles.check} size={24} />}
    </QELButton>
  )
})
