import { CircleAlert, RefreshCw } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { wait } from '../core/QELCodeUtil'
import { listenForPull } from './listenForPull'
import { QELButton } from './QELButton'
import { QELFillingRing, QELProgressRing } from './QELProgressRing'
import styles from './QELSwipeRefresh.module.css'
import { tell } from './SpokenText'

/** How far the list is pulled to refresh it, and the height of the header that comes into view. */
const TRIGGER = 100
const COMPLETED_TIME = 600
const GLIDE = 250

interface QELSwipeRefreshProps {
  /** The scrolling element around this one. */
  readonly scroller: RefObject<HTMLElement | null>
  readonly canRefresh: boolean
  /** Answers whether it succeeded. */
  readonly onRefresh: () => Promise<boolean>
  readonly children: ReactNode
}

/** Lets its content be pulled down to refresh it. Who has no finger on the screen finds a button. */
export function QELSwipeRefresh({ scroller, canRefresh, onRefresh, children }: QELSwipeRefreshProps) {
  const content = useRef<HTMLDivElement>(null)
  const header = useRef<HTMLDivElement>(null)
  const [state, setState] = useState<'READY' | 'REFRESHING' | 'COMPLETED' | 'FAILED'>('READY')
  const isReady = canRefresh && state === 'READY'

  const move = (offset: number, gliding: boolean) => {
    if (!content.current || !header.current) return
    content.current.style.transition = gliding ? `transform ${GLIDE}ms ease` : 'none'
    content.current.style.transform = offset > 0 ? `translateY(${offset}px)` : 'none'
    // Once let go, the ring is empty.
    header.current.style.setProperty('--progress', `${gliding ? 0 : Math.min(offset / TRIGGER, 1)}`)
  }

  const refresh = async () => {
    setState('REFRESHING')
    tell('Refreshing')
    move(TRIGGER, true)
    const isDone = await onRefresh()
    setState(isDone ? 'COMPLETED' : 'FAILED')
    tell(isDone ? 'Refreshed' : 'Refresh failed')
    await wait(COMPLETED_TIME)
    move(0, true)
    await wait(GLIDE)
    setState('READY')
  }

  const mayStart = useEffectEvent(() => isReady)
  const onMove = useEffectEvent((distance: number) => {
    // Past the trigger the list follows the finger more and more slowly.
    move(distance <= TRIGGER ? distance : TRIGGER + (distance - TRIGGER) / 4, false)
  })
  const onEnd = useEffectEvent((distance: number) => (distance >= TRIGGER ? refresh() : move(0, true)))
  useEffect(() => {
    if (scroller.current) return listenForPull(scroller.current, { mayStart, onMove, onEnd })
  }, [scroller])

  return (
    <div ref={content} className={styles.content}>
      <div ref={header} className={styles.header}>
        {(state === 'READY' || state === 'COMPLETED') && <QELFillingRing />}
        {state === 'REFRESHING' && <QELProgressRing label="Refreshing" atOnce />}
        {state === 'FAILED' && <CircleAlert className={styles.failed} size={30} aria-label="Failed" />}
      </div>
      {/* Once disabled, it would lose the focus at each press. */}
      <QELButton className={styles.button} aria-disabled={!isReady} onPress={() => isReady && refresh()}>
        <RefreshCw size={14} /> Refresh
      </QELButton>
      {children}
    </div>
  )
}
