import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppTick } from '../../widgets/fields/AppTick'
import { EvIcon } from '../../widgets/icons/EvIcon'
import layout from '../../widgets/layout.module.css'
import styles from './LICustomerPreBooking.module.css'
import type { PreBookingBean } from './PreBookingBean'

/** A pre-booking that can be ticked. */
export const LICustomerPreBooking = observer(function LICustomerPreBooking(props: QELListItemProps<PreBookingBean>) {
  const { bean, list, onItemClick } = props
  const { preBookingId, customerName, modelName, preBookingFee, paidOn, isEv } = bean
  const tick = useId()
  const sale = [modelName || '-', preBookingFee ? `RM\u00a0${preBookingFee}` : '-', paidOn ?? '-']
  return (
    <label htmlFor={tick} className={`${layout.card} ${styles.row}`}>
      <AppTick
        id={tick}
        round
        size={30}
        checked={list.checkedMap.has(preBookingId)}
        aria-label={[customerName, ...sale, isEv && 'Electric'].filter(Boolean).join(', ')}
        onChange={(isTicked) => onItemClick(isTicked ? 'add' : 'remove')}
      >
        <span className={`${layout.dividedColumn} ${styles.facts}`}>
          <strong className={styles.name}>{customerName.toUpperCase()}</strong>
          <span className={styles.sale}>{sale.join(' | ')}</span>
        </span>
        {isEv && <EvIcon />}
      </AppTick>
    </label>
  )
})
