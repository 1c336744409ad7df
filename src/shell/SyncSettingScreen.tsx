import { RefreshCw, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { dateToString } from '../qel/core/QELDTUtil'
import { QELButton } from '../qel/ui/QELButton'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { QELProgressRing } from '../qel/ui/QELProgressRing'
import { QELScreen } from '../qel/ui/QELScreen'
import { clearData } from '../session/AuthenticationBloc'
import { syncSettings } from '../sync/syncSettings'
import { askAppConfirmCancelDialog } from '../widgets/AppConfirmCancelDialog'
import { BackToolbar } from '../widgets/BackToolbar'
import { overlay, showCustomError, whileLoading } from '../widgets/ViewBloc'
import { SyncSettingBean } from './SyncSettingBean'
import styles from './SyncSettingScreen.module.css'

/** Shows how fresh the device's data is, loads it anew, and removes it. */
export function SyncSettingScreen() {
  const [beans] = useState(() => syncSettings.map((setting) => new SyncSettingBean(setting)))
  return (
    <QELScreen screenCode="SyncSetting" overlayStyle={overlay}>
      <BackToolbar
        light
        title="Sync Settings"
        rightText="SYNC ALL"
        onRight={() => Promise.all(beans.map((bean) => bean.sync()))}
      />
      <main className={styles.page}>
        <ul className={styles.card}>
          {beans.map((bean) => (
            <li key={bean.setting.title}>
              <Setting bean={bean} />
            </li>
          ))}
        </ul>
        <div className={styles.card}>
          <QELButton className={styles.row} onPress={askToClearData}>
            <span className={styles.texts}>
              <span className={styles.title}>Clear Data</span>
              <span>Please clear data only with approval from management only.</span>
            </span>
            <Trash2 className={styles.icon} size={22} aria-hidden />
          </QELButton>
        </div>
      </main>
    </QELScreen>
  )
}

const Setting = observer(function Setting({ bean }: { bean: SyncSettingBean }) {
  const { setting, isSyncing, lastSync } = bean
  return (
    <QELButton className={styles.row} onPress={() => bean.sync()}>
      <span className={styles.texts}>
        <span className={styles.title}>{setting.title}</span>
        <span>{isSyncing ? 'Syncing in progress.' : 'Sync available. Tap to sync'}</span>
        {lastSync && (
          <span className={styles.time}>
            Last synced <b>{dateToString(lastSync, 'yyyy-MM-dd HH:mm:ss')}</b>
          </span>
        )}
      </span>
      {isSyncing ? <QELProgressRing size={22} /> : <RefreshCw className={styles.icon} size={22} aria-hidden />}
    </QELButton>
  )
})

async function askToClearData(): Promise<void> {
  const isSure = await askAppConfirmCancelDialog({
    title: 'Clear Data',
    message:
      'Are you sure you want to clear data?\nClicking YES will log you out and clear all unsaved data (including draft booking).',
    leftButton: 'No',
    rightButton: 'Yes',
  })
  if (!isSure) return
  const isCleared = await whileLoading(clearData)
  QELNavigator.popAllAndPush('Login')
  if (!isCleared) showCustomError('Clear Data', 'Some data is still on this device. Please log in and try again.')
}
