import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import logo from '../../assets/brand/logo.svg'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELScreen } from '../../qel/ui/QELScreen'
import { useIsLeft } from '../../qel/ui/useIsLeft'
import { openHome } from '../../session/AuthenticationBloc'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { SyncingBean } from './SyncingBean'
import styles from './SyncingScreen.module.css'

/** The splash goes on, and tells how far the device is when that takes longer. */
export const SyncingScreen = observer(function SyncingScreen() {
  const [bean] = useState(() => new SyncingBean())
  const { count, steps, text } = bean

  const isLeft = useIsLeft()
  const lead = useEffectEvent(async () => {
    await bean.run()
    // A notice that keeps the user from working on stays.
    await dialogStack.top()?.closed
    // The session may have ended meanwhile, and the next user be at work.
    if (!isLeft()) openHome()
  })
  useEffect(() => {
    lead()
  }, [])

  return (
    <QELScreen screenCode="Splash" overlayStyle={overlay}>
      <main className={styles.page}>
        <img src={logo} alt="Kavro" width={300} height={300} />
        <div className={styles.progress}>
          <div
            className={styles.bar}
            role="progressbar"
            aria-label="Getting your data"
            aria-valuemax={steps.length}
            aria-valuenow={count}
            aria-valuetext={text}
          >
            <div style={{ transform: `scaleX(${count / steps.length})` }} />
          </div>
          <p className={styles.step} aria-hidden>
            {text}
          </p>
        </div>
      </main>
    </QELScreen>
  )
})
