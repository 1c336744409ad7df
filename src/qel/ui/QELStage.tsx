import { observer } from 'mobx-react-lite'
import { type ReactNode, Suspense, useLayoutEffect, useRef } from 'react'
import { playDialog, playPageClosing, playPageOpening } from './PageTransition'
import { dialogStack, type QELDialog } from './QELDialog'
import { QELErrorBoundary } from './QELErrorBoundary'
import { QELNavigator, type Route } from './QELNavigator'
import styles from './QELStage.module.css'
import type { RouteTable } from './ScreenTable'

/** Shows the open screens and, above them, the open dialogs. */
export const QELStage = observer(function QELStage({ routes }: { routes: RouteTable }) {
  const top = QELNavigator.top()
  return (
    <div className={styles.stage}>
      <div className={styles.screens} inert={dialogStack.modal().length > 0}>
        {QELNavigator.routes.map((route) => (
          <RouteView key={route.id} route={route} routes={routes} inFront={route === top} />
        ))}
      </div>
      {dialogStack.dialogs.map((dialog) => (
        <DialogView key={dialog.id} dialog={dialog} />
      ))}
    </div>
  )
})

interface RouteViewProps {
  readonly route: Route
  readonly routes: RouteTable
  readonly inFront: boolean
}

const RouteView = observer(function RouteView({ route, routes, inFront }: RouteViewProps) {
  const Screen = routes[route.name] as React.ComponentType<object>
  return (
    <QELErrorBoundary>
      <Suspense fallback={null}>
        <Page route={route} inFront={inFront}>
          <Screen {...route.props} />
        </Page>
      </Suspense>
    </QELErrorBoundary>
  )
})

/** Stands inside the Suspense, so a screen comes in when it is loaded, not before. */
const Page = observer(function Page({
  route,
  inFront,
  children,
}: {
  route: Route
  inFront: boolean
  children: ReactNode
}) {
  const page = useRef<HTMLDivElement>(null)
  const { transition, duration } = route.opening

  useLayoutEffect(() => {
    if (page.current) playPageOpening(page.current, transition, duration).then(() => QELNavigator.remove(route.covers))
  }, [route, transition, duration])

  useLayoutEffect(() => {
    if (route.closing && page.current)
      playPageClosing(page.current, transition).then(() => QELNavigator.remove([route]))
  }, [route, route.closing, transition])

  return (
    <div ref={page} className={styles.page} inert={!inFront} data-screen={route.name}>
      {children}
    </div>
  )
})

const DialogView = observer(function DialogView({ dialog }: { dialog: QELDialog }) {
  const barrier = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLDivElement>(null)
  const { options, closing } = dialog
  const { alignment = 'center', transition, transitionDuration, opacity = 0.8, dismissible = true } = options
  const modal = options.modal !== false

  useLayoutEffect(() => {
    const way = closing ? 'out' : 'in'
    if (!content.current || !barrier.current) return
    const shown = Promise.all([
      playDialog(content.current, way, transition, transitionDuration),
      playDialog(barrier.current, way, 'FADE', transitionDuration),
    ])
    if (closing) shown.then(() => dialogStack.remove(dialog))
  }, [dialog, closing, transition, transitionDuration])

  useLayoutEffect(() => {
    if (!modal) return
    const before = document.activeElement
    content.current?.focus()
    return () => {
      if (before instanceof HTMLElement) before.focus()
    }
  }, [modal])

  return (
    <div className={`${styles.dialog} ${styles[alignment]} ${modal ? '' : styles.passing}`} inert={closing}>
      <div
        ref={barrier}
        className={`${styles.barrier} ${transition === 'BLUR_BACKGROUND' ? styles.blurred : ''}`}
        style={{ background: modal ? (options.barrierColor ?? `rgb(0 0 0 / ${opacity})`) : 'none' }}
        onPointerUp={dismissible ? () => dialog.dismiss() : undefined}
      />
      <div
        ref={content}
        className={styles.content}
        {...(modal ? { role: 'dialog', 'aria-modal': true, 'aria-label': options.label } : { role: 'status' })}
        tabIndex={-1}
      >
        {dialog.content(dialog)}
      </div>
    </div>
  )
})
