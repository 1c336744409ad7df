import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppTick } from '../../widgets/fields/AppTick'
import { EvIcon } from '../../widgets/icons/EvIcon'
import { LeadStatusIcon } from '../../widgets/icons/LeadStatusIcon'
import layout from '../../widgets/layout.module.css'
import type { LeadCustomerBean } from './LeadBean'
import styles from './LICustomerLead.module.css'

/** A lead that can be ticked. */
export const LICustomerLead = observer(function LICustomerLead(props: QELListItemProps<LeadCustomerBean>) {
  const { bean, list, onItemClick } = props
  const { id, status, fullName, interestedModel, evStatus } = bean.lead
  const tick = useId()
  return (
    <label htmlFor={tick} className={`${layout.card} ${styles.row}`}>
      <AppTick
        id={tick}
        size={24}
        checked={list.checkedMap.has(id)}
        aria-label={[fullName || '-', interestedModel, evStatus && 'Electric', status.display]
          .filter(Boolean)
          .join(', ')}
        onChange={(isTicked) => onItemClick(isTicked ? 'add' : 'remove')}
      >
        <span className={styles.facts}>
          <strong className={styles.name}>{fullName || '-'}</strong>
          <span>{interestedModel}</span>
        </span>
        {evStatus && <EvIcon />}
        <span className={styles.status} style={{ color: status.color }}>
          <LeadStatusIcon status={status} size={32} />
          {status.display}
        </span>
      </AppTick>
    </label>
  )
})
