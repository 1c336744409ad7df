import { useState } from 'react'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { useFrameHistory } from './useFrameHistory'
import { WebFrame } from './WebFrame'
import styles from './WebViewScreen.module.css'

const TABS = ['Video', 'News']

export function WebViewScreen({ title, addresses, startingTab }: Screens['WebView']) {
  const [selected, select] = useState(startingTab === 1 ? 1 : 0)
  const [only] = addresses
  return (
    <AppScreen screenCode="WebView" light title={title}>
      {addresses.length === 1 ? (
        <Page address={only ?? null} title={title} />
      ) : (
        <>
          <div className={styles.tabs}>
            <AppTabBar titles={TABS} selected={selected} onSelect={select} />
          </div>
          <Page key={selected} address={addresses[selected] ?? null} title={TABS[selected] ?? title} />
        </>
      )}
    </AppScreen>
  )
}

/** From the pages that it leads to, the user comes back to it first. */
function Page(page: { address: string | null; title: string }) {
  useFrameHistory()
  return <WebFrame {...page} />
}
