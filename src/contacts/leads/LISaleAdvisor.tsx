import type { SABean } from '../../model/SABean'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import layout from '../../widgets/layout.module.css'
import { AppAvatar } from '../../widgets/pictures/AppAvatar'
import styles from './LISaleAdvisor.module.css'

/** An adviser who can be picked. */
export function LISaleAdvisor({ bean: { saleAdvisorName, mobileNumber }, onItemClick }: QELListItemProps<SABean>) {
  return (
    <QELButton className={`${layout.card} ${styles.row}`} scaleFactor={0.2} onPress={() => onItemClick()}>
      <AppAvatar name={saleAdvisorName} size={40} />
      <span className={styles.who}>
        <strong className={styles.name}>{saleAdvisorName || '-'}</strong>
        {mobileNumber && <span className={styles.number}> {mobileNumber}</span>}
      </span>
      <span className={styles.assign}>Assign &gt;</span>
    </QELButton>
  )
}
