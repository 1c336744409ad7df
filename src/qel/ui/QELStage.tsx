import { observer } from 'mobx-react-lite'
import { type ReactNode, startTransition, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { dismissKeyboard } from './dismissKeyboard'
import { watchForKeys } from './hasKeys'
import { InFront } from './InFront'
import { type ComponentLoader, loadComponent } from './loadComponent'
import { DIALOG_DURATION, playDialog, playPageClosing, playPageOpening } from './PageTransition'
import { dialogStack, isModal, type QELDialog } from './QELDialog'
import { QELErrorBoundary } from './QELErrorBoundary'
import { QELNavigator, type Route } from './QELNavigator'
import { RouteContext } from './QELPanel'
import styles from './QELStage.module.css'
import type { RouteTable } from './ScreenTable'
import { SpokenText } from './SpokenText'
import { TapShield, useTapShield } from './TapShield'
import { ScreenContext } from './useGoingBack'
import { waitForContent } from './useHeldPage'
import { useKeptFocus } from './useKeptFocus'
import { PageStandsContext } from './usePageStands'

/** Shows the open screens and, above them, the open dialogs. */
export const QELStage = observer(function QELStage({ routes }: { routes: RouteTable }) {
  const top = QELNavigator.top()
  const topDialog = dialogStack.top()
  useEffect(() => {
    const goBack = (event: KeyboardEvent) => {
      if (event.key === 'Escape' && !event.defaultPrevented) dialogStack.back()
    }
    document.addEventListener('keydown', goBack)
    return () => document.removeEventListener('keydown', goBack)
  }, [])
  useEffect(dismissKeyboard, [])
  useEffect(watchForKeys, [])
  useTapShield(topDialog)
  const modals = dialogStack.dialogs.filter(isModal)
  const barriers = new Map(modals.map((dialog) => [dialog.barrier, dialog])) // of several, the last counts
  const view = (dialog: QELDialog) => <DialogView key={dialog.id} dialog={dialog} inFront={dialog === topDialog} />
  return (
    <>
      <div className={styles.stage}>
        <div className={styles.screens} inert={topDialog !== undefined}>
          <RouteContext value={routes}>
            {QELNavigator.routes.map((route) => (
              <RouteView key={route.id} route={route} routes={routes} inFront={route === top} />
            ))}
          </RouteContext>
        </div>
        {[...barriers].map(([id, dialog]) => (
          <Barrier key={id} dialog={dialog} />
        ))}
        {modals.map(view)}
        {/* Screen readers read out only what comes into a place that they know already. */}
        <div role="status">{dialogStack.dialogs.filter((dialog) => !isModal(dialog)).map(view)}</div>
        <SpokenText />
      </div>
      <TapShield />
    </>
  )
})

interface RouteViewProps {
  readonly route: Route
  readonly routes: RouteTable
  readonly inFront: boolean
}

/** A screen comes in when it is loaded, not before. */
const RouteView = observer(function RouteView({ route, routes, inFront }: RouteViewProps) {
  const Screen = loadComponent(routes[route.name] as ComponentLoader<object>)
  const closedUnseen = !Screen && route.closing
  useEffect(() => {
    if (closedUnseen) QELNavigator.remove([route])
  }, [closedUnseen, route])
  return (
    Screen && (
      <Page route={route} inFront={inFront}>
        <QELErrorBoundary>
          <Screen {...route.props} />
        </QELErrorBoundary>
      </Page>
    )
  )
})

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
  const shown = useRef(false)
  const [stands, setStands] = useState(false)
  const { transition, duration } = route.opening
  const isLocked = QELNavigator.locked().includes(route)
  useTapShield(inFront)
  useKeptFocus(page, inFront && !dialogStack.top())

  useLayoutEffect(() => {
    // Closed while its code was on the way: it never shows.
    if (!page.current || route.closing) return
    shown.current = true
    const content = waitForContent(route)
    Promise.resolve(content).then(() => dialogStack.hideLeaving())
    playPageOpening(page.current, content, transition, duration).then(() => {
      startTransition(() => setStands(true))
      QELNavigator.remove(route.covers)
    })
  }, [route, transition, duration])

  useLayoutEffect(() => {
    if (!page.current || !route.closing) return
    dialogStack.hideLeaving()
    // Those that close together leave together, the way of the one that is seen.
    const seen = QELNavigator.routes.at(-1)
    const way = seen?.closing ? seen.opening.transition : transition
    const gone = shown.current ? playPageClosing(page.current, way) : Promise.resolve()
    gone.then(() => QELNavigator.remove([route]))
  }, [route, route.closing, transition])

  return (
    <div
      ref={page}
      className={`${styles.page} ${isLocked ? styles.locked : ''}`}
      inert={!inFront}
      data-screen={route.name}
    >
      <ScreenContext value={route}>
        <PageStandsContext value={stands}>
          <InFront when={inFront}>{children}</InFront>
        </PageStandsContext>
      </ScreenContext>
    </div>
  )
})

/** Dims what lies below a dialog, and takes the taps beside it. */
const Barrier = observer(function Barrier({ dialog }: { dialog: QELDialog }) {
  const barrier = useRef<HTMLDivElement>(null)
  const { closing, hasCome, options } = dialog
  const { transition, transitionDuration = DIALOG_DURATION, opacity = 0.8, dismissible = true } = options
  useLayoutEffect(() => {
    if (!barrier.current) return
    barrier.current.getBoundingClientRect() // a new one fades in from what the browser has seen of it
    const { style } = barrier.current
    // What is not seen yet dims nothing, but keeps dim what was.
    if (hasCome || style.opacity) style.opacity = closing ? '0' : '1'
  }, [closing, hasCome])
  return (
    // biome-ignore lint/a11y: the back key and Escape do the same
    <div
      ref={barrier}
      className={`${styles.barrier} ${transition === 'BLUR_BACKGROUND' ? styles.blurred : ''}`}
      style={{
        zIndex: closing && !dialogStack.leaving ? 0 : dialog.barrier, // below the page that comes or goes
        background: options.barrierColor ?? `rgb(0 0 0 / ${opacity})`,
        transitionDuration: `${transitionDuration}ms`,
      }}
      inert={closing}
      onClick={dismissible ? () => dialog.leave() : undefined}
    />
  )
})

interface DialogViewProps {
  readonly dialog: QELDialog
  readonly inFront: boolean
}

const DialogView = observer(function DialogView({ dialog, inFront }: DialogViewProps) {
  const content = useRef<HTMLDivElement>(null)
  const shown = useRef(false)
  const { options, closing, hasCome } = dialog
  const { alignment = 'center', transition, transitionDuration, isSame } = options
  const modal = isModal(dialog)
  useKeptFocus(content, inFront)

  useLayoutEffect(() => {
    if (!content.current) return
    // Dismissed before it was drawn: it never shows.
    if (closing && !shown.current) return dialogStack.remove(dialog)
    shown.current = true
    if ((isSame || !hasCome) && !closing) return
    const played = playDialog(content.current, closing ? 'out' : 'in', transition, transitionDuration)
    if (closing) played.then(() => dialogStack.remove(dialog))
  }, [dialog, closing, hasCome, isSame, transition, transitionDuration])

  return (
    <div
      className={`${styles.dialog} ${styles[alignment]}`}
      style={{
        zIndex: dialog.id,
        // All of it at once, and what is below a wait can get the focus back.
        clipPath: dialogStack.isSeen(dialog) ? undefined : 'inset(100%)',
      }}
      inert={closing || (modal && !inFront)}
      aria-hidden={closing}
    >
      <div
        ref={content}
        className={styles.content}
        // Not `aria-modal`, which would silence the short messages as well: all else is inert.
        {...(modal && { role: 'dialog', 'aria-label': options.label, 'aria-describedby': dialog.descriptionId })}
      >
        <QELErrorBoundary goBack={() => dialog.dismiss()}>
          <DialogContent dialog={dialog} />
        </QELErrorBoundary>
      </div>
    </div>
  )
})

/** A component of its own, so that the boundary around it catches what fails in it, and it alone follows its beans. */
const DialogContent = observer(function DialogContent({ dialog }: { dialog: QELDialog }) {
  return dialog.content(dialog)
})
