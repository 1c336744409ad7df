import { useState } from 'react'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { clearData } from '../../session/AuthenticationBloc'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { showCustomError, whileLoading } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { getSyncSettings } from './SyncSettingBean'

/** Shows how fresh the device's data is, loads it anew, and removes it. */
export function SyncSettingScreen() {
  const [bloc] = useState(() => QELListViewBloc.of(getSyncSettings()))
  return (
    <AppScreen
      screenCode="SyncSetting"
      light
      title="Sync Settings"
      rightText="SYNC ALL"
      onRight={() => Promise.all(bloc.items.map((bean) => bean.sync()))}
    >
      <main className={layout.page}>
        <div className={layout.card}>
          <QELAnimatedList
            bloc={bloc}
            shrinkWrap
            onItemClick={(bean) => (bean.group ? bean.sync() : askToClearData())}
          />
        </div>
      </main>
    </AppScreen>
  )
}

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
