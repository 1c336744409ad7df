import { type PointerEvent, useRef } from 'react'

/** How far a card has to be pushed, as a part of its width; a flick needs less. */
const FAR = 0.4
const FLICK = 0.5 // pixels in a millisecond
/** What moves less is a tap. */
const STILL = 8

interface Swipe {
  readonly startX: number
  readonly startedAt: number
  moved: boolean
}

/** Lets an element be pushed off the screen to either side. One that is let go too early comes back. */
export function useSwipeAway(onAway: () => void) {
  const swipe = useRef<Swipe | null>(null)

  const release = (event: PointerEvent<HTMLElement>) => {
    if (!event.isPrimary) return
    const { current: ended } = swipe
    const element = event.currentTarget
    swipe.current = null
    if (!ended?.moved) return
    const way = event.clientX - ended.startX
    const speed = Math.abs(way) / Math.max(event.timeStamp - ended.startedAt, 1)
    const isAway = event.type === 'pointerup' && (Math.abs(way) > element.offsetWidth * FAR || speed > FLICK)
    const end = isAway ? `translateX(${Math.sign(way) * 110}%)` : 'none'
    const glide = element.animate({ transform: [element.style.transform, end] }, { duration: 200, easing: 'ease-out' })
    element.style.transform = end
    if (isAway) glide.finished.then(onAway, onAway)
  }

  return {
    style: { touchAction: 'pan-y' },
    onPointerDown: (event: PointerEvent<HTMLElement>) => {
      if (event.isPrimary) swipe.current = { startX: event.clientX, startedAt: event.timeStamp, moved: false }
    },
    onPointerMove: (event: PointerEvent<HTMLElement>) => {
      const running = swipe.current
      if (!running || !event.isPrimary) return
      const way = event.clientX - running.startX
      if (!running.moved && Math.abs(way) < STILL) return
      if (!running.moved) event.currentTarget.setPointerCapture(event.pointerId)
      running.moved = true
      event.currentTarget.style.transform = `translateX(${way}px)`
    },
    onPointerUp: release,
    onPointerCancel: release,
  } as const
}
