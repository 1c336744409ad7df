import { useState } from 'react'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { WebFrame } from './WebFrame'
import styles from './WebViewScreen.module.css'

const TABS = ['Video', 'News']

export function WebViewScreen({ title, addresses, startingTab }: Screens['WebView']) {
  const [selected, select] = useState(startingTab === 1 ? 1 : 0)
  const [only] = addresses
  return (
    <QELScreen screenCode="WebView" overlayStyle={overlay}>
      <BackToolbar light title={title} />
      {addresses.length === 1 ? (
        <WebFrame address={only ?? null} title={title} />
      ) : (
        <>
          <div className={styles.tabs}>
            <AppTabBar titles={TABS} selected={selected} onSelect={select} />
          </div>
          <WebFrame key={selected} address={addresses[selected] ?? null} title={TABS[selected] ?? title} />
        </>
      )}
    </QELScreen>
  )
}
