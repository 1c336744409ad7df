import { RefreshCw, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { SYNCED } from '../../sync/synchronise'
import styles from './LISyncSetting.module.css'
import type { SyncSettingBean } from './SyncSettingBean'

export const LISyncSetting = observer(function LISyncSetting({
  bean,
  index,
  onItemClick,
}: QELListItemProps<SyncSettingBean>) {
  const { lastSync } = bean
  const Icon = bean.group ? RefreshCw : Trash2
  // Other parts of the app synchronise as well.
  useBusEvent(({ code }) => {
    if (code === SYNCED) bean.readLastSync()
  })
  return (
    <QELButton className={`${styles.row} ${index > 0 ? styles.later : ''}`} onPress={() => onItemClick()}>
      <span className={styles.texts}>
        <span className={styles.title}>{bean.title}</span>
        <span>{bean.subtitle}</span>
        {lastSync && (
          <span className={styles.time}>
            Last synced <b>{dateToString(lastSync, 'yyyy-MM-dd HH:mm:ss')}</b>
          </span>
        )}
      </span>
      {bean.isSyncing ? <QELProgressRing size={22} /> : <Icon className={styles.icon} size={22} />}
    </QELButton>
  )
})
