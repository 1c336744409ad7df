import { useState } from 'react'
import { QELButton } from '../qel/ui/QELButton'
import { QELNavigator } from '../qel/ui/QELNavigator'
import styles from './ControlsScreen.module.css'

/** Stands for a screen of the app: tells which one was opened, and with what. */
export function OtherScreen(props: object) {
  const [name] = useState(() => QELNavigator.top()?.name)
  return (
    <main className={styles.page}>
      <h1 className={styles.title}>{name}</h1>
      <pre className={styles.code}>{JSON.stringify(props, null, 2)}</pre>
      <QELButton className={styles.link} onPress={() => QELNavigator.pop()}>
        Go back
      </QELButton>
    </main>
  )
}
