import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useEffectEvent, useId, useState } from 'react'
import logo from '../../assets/brand/logo.svg'
import { preloadComponent } from '../../qel/ui/loadComponent'
import { dialogStack } from '../../qel/ui/QELDialog'
import { RouteContext } from '../../qel/ui/QELPanel'
import { QELScreen } from '../../qel/ui/QELScreen'
import { useIsLeft } from '../../qel/ui/useIsLeft'
import { openHome } from '../../session/AuthenticationBloc'
import { isTMScreen } from '../../user/UserBloc'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { SyncingBean } from './SyncingBean'
import styles from './SyncingScreen.module.css'

/** The splash goes on, and tells how far the device is when that takes longer. */
export const SyncingScreen = observer(function SyncingScreen() {
  const [bean] = useState(() => new SyncingBean())
  const { count, steps, text } = bean
  const id = useId()

  const routes = useContext(RouteContext)
  /** So that home does not come in empty. */
  const prepareHome = async () => {
    if (!routes) return
    const page = isTMScreen() ? routes.ManagementDashboard : routes.Dashboard
    await Promise.all([preloadComponent(routes.Home), preloadComponent(page)])
  }

  const isLeft = useIsLeft()
  const lead = useEffectEvent(async () => {
    await bean.run()
    await prepareHome() // not before: on a slow phone it would hold up this page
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
        <h1 id={id} className={layout.unseen}>
          Getting your data
        </h1>
        <img src={logo} alt="Kavro" width={300} height={300} />
        <div className={styles.progress}>
          <div
            className={styles.bar}
            role="progressbar"
            aria-labelledby={id}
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
