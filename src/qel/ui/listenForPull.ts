import { hasLeft, type Spot, spotOf } from '../../device/finger'

interface Pull {
  /** Whether a pull may begin now. */
  readonly mayStart: () => boolean
  /** How far the finger has pulled down, in pixels. */
  readonly onMove: (distance: number) => void
  readonly onEnd: (distance: number) => void
}

/** Notices a finger that pulls a scrolling element down while it stands at its top. */
export function listenForPull(scroller: HTMLElement, { mayStart, onMove, onEnd }: Pull): () => void {
  let start: Spot | null = null
  let distance = 0

  const begin = (event: TouchEvent) => {
    end(event) // A second finger ends the pull of the first.
    distance = 0
    const touch = event.touches[0]
    start = touch && event.touches.length === 1 && scroller.scrollTop <= 0 && mayStart() ? spotOf(touch) : null
  }

  const move = (event: TouchEvent) => {
    const touch = event.touches[0]
    if (!start || !touch) return
    const spot = spotOf(touch)
    const down = spot.y - start.y
    if (distance === 0 && !hasLeft(start, spot)) return
    // The first step tells what the finger is about: anything but a pull is left to the browser.
    if (distance === 0 && down <= Math.abs(spot.x - start.x)) {
      start = null
      return
    }
    if (event.cancelable) event.preventDefault()
    distance = Math.max(down, 1)
    onMove(distance)
  }

  const end = (event: TouchEvent) => {
    if (start && distance > 0) onEnd(event.type === 'touchend' ? distance : 0)
    start = null
  }

  // The browser waits for whoever could prevent a scroll, so nobody listens for that below the top of the list.
  const watch = () => {
    if (scroller.scrollTop > 0) scroller.removeEventListener('touchmove', move)
    else scroller.addEventListener('touchmove', move, { passive: false })
  }

  const listening = new AbortController()
  const { signal } = listening
  watch()
  scroller.addEventListener('scroll', watch, { passive: true, signal })
  scroller.addEventListener('touchstart', begin, { passive: true, signal })
  scroller.addEventListener('touchend', end, { signal })
  scroller.addEventListener('touchcancel', end, { signal })
  return () => {
    listening.abort()
    scroller.removeEventListener('touchmove', move)
  }
}
