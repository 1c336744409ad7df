import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import styles from './LIAppSelection.module.css'

/** An entry of a pick-list. */
export function LIAppSelection({ bean, onItemClick }: QELListItemProps<AppDropdownSelectionBean>) {
  return (
    <QELButton className={styles.row} onPress={() => onItemClick()}>
      {bean.title}
    </QELButton>
  )
}
