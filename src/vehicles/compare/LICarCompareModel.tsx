import { ChevronRight } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import type { CarModelCompareBean } from './CarModelCompareBean'
import styles from './LICarCompareModel.module.css'

/** A model with its variants. A tap on one of them tells its name. */
export function LICarCompareModel({ bean, onItemClick }: QELListItemProps<CarModelCompareBean>) {
  return (
    <>
      <h3 className={styles.model}>{bean.name.toUpperCase()}</h3>
      {bean.variants.map(({ name }) => (
        <QELButton key={name} className={styles.variant} onPress={() => onItemClick(name)}>
          {name}
          <ChevronRight className={styles.arrow} size={18} />
        </QELButton>
      ))}
    </>
  )
}
