import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { type CarModelBean, sellingPriceOf } from './CarModelBean'
import styles from './LICarModel.module.css'
import { ModelSummary } from './ModelSummary'

/** A model that can be picked. */
export function LICarModel({ bean, onItemClick }: QELListItemProps<CarModelBean>) {
  const { modelGroupDesc, modelGroupImage } = bean
  return (
    <QELButton className={styles.row} scaleFactor={0.2} onPress={() => onItemClick()}>
      <ModelSummary name={modelGroupDesc?.toUpperCase() ?? null} image={modelGroupImage} price={sellingPriceOf(bean)} />
    </QELButton>
  )
}
