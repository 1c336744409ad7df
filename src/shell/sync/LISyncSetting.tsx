import { RefreshCw, Trash2 } from 'lucide-react'
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import { tell } from '../../qel/ui/SpokenText'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { SYNCED } from '../../sync/announceRows'
import styles from './LISyncSetting.module.css'
import type { SyncSettingBean } from './SyncSettingBean'

export const LISyncSetting = observer(function LISyncSetting({
  bean,
  index,
  onItemClick,
}: QELListItemProps<SyncSettingBean>) {
  const time = timeOf(bean)
  const Icon = bean.group ? RefreshCw : Trash2
  // Other parts of the app synchronise as well.
  useBusEvent(({ code }) => {
    if (code === SYNCED) bean.readLastSync()
  })
  useEffect(() => {
    const tellState = (isSyncing: boolean) =>
      tell(`${bean.title}: ${isSyncing ? bean.subtitle : `Last synced ${timeOf(bean)}`}`)
    return reaction(() => bean.isSyncing, tellState)
  }, [bean])
  return (
    <QELButton className={`${styles.row} ${index > 0 ? styles.later : ''}`} onPress={() => onItemClick()}>
      <span className={styles.texts}>
        <span className={styles.title}>{bean.title}</span>
        <span>{bean.subtitle}</span>
        {time && (
          <span className={styles.time}>
            Last synced <b>{time}</b>
          </span>
        )}
      </span>
      {bean.isSyncing ? <QELProgressRing size={22} atOnce /> : <Icon className={styles.icon} size={22} />}
    </QELButton>
  )
})

const timeOf = ({ lastSync }: SyncSettingBean) => dateToString(lastSync, 'yyyy-MM-dd HH:mm:ss')
