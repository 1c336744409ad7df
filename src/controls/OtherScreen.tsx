import { useState } from 'react'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { BackToolbar } from '../widgets/bars/BackToolbar'
import styles from './ControlsScreen.module.css'

/** Stands for a screen of the app: tells which one was opened, and with what. */
export function OtherScreen(props: object) {
  const [name] = useState(() => QELNavigator.top()?.name ?? '')
  return (
    <>
      <BackToolbar title={name} />
      <main className={styles.page}>
        <pre className={styles.code}>{JSON.stringify(props, null, 2)}</pre>
      </main>
    </>
  )
}
