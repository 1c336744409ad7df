import { QELButton } from '../qel/ui/QELButton'
import type { QELListItemProps } from '../qel/ui/QELListItemRepository'
import styles from '../widgets/pickers/LIAppSelection.module.css'
import type { UserContactBean } from './UserContactBean'

/** A contact to pick. */
export function LIUserContact({ bean, onItemClick }: QELListItemProps<UserContactBean>) {
  return (
    <QELButton className={styles.row} onPress={() => onItemClick()}>
      {bean.name || '-'}
    </QELButton>
  )
}
