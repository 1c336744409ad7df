import { hasLeft, type Spot, spotOf } from './finger'

/** So near the edge the finger comes down, and so far it goes. */
const EDGE = 20
const FAR = 80
/** What lies just before the finger is meant, too: who signs or crops may begin beside it. */
const BESIDE = 40

/**
 * Tells of each swipe from the left edge, with which iPhones lead back. Where a finger draws, crops or pushes something
 * away it goes on doing so.
 */
export function onEdgeSwipe(listener: () => void): void {
  let start: Spot | null = null
  let isSwipe = false

  const begin = ({ touches }: TouchEvent) => {
    const touch = touches[0]
    isSwipe = false
    start = touch && touches.length === 1 && touch.clientX < EDGE && !isHandled(touch) ? spotOf(touch) : null
  }
  const move = (event: TouchEvent) => {
    const touch = event.touches[0]
    if (!start || !touch) return
    const spot = spotOf(touch)
    if (!isSwipe && !hasLeft(start, spot)) return
    // The first step tells what the finger is about: anything but a swipe is left to the browser.
    if (!isSwipe && !leadsAside(start, spot)) {
      start = null
      return
    }
    isSwipe = true
    if (event.cancelable) event.preventDefault() // or else it would turn the tabs' pages as well
  }
  const end = ({ changedTouches }: TouchEvent) => {
    const touch = changedTouches[0]
    const spot = touch && spotOf(touch)
    const isFar = start && isSwipe && spot && leadsAside(start, spot) && spot.x - start.x >= FAR
    start = null
    if (isFar) listener()
  }

  document.addEventListener('touchstart', begin, { passive: true })
  document.addEventListener('touchmove', move, { passive: false })
  document.addEventListener('touchend', end)
  document.addEventListener('touchcancel', () => {
    start = null
  })
  // Frames keep their touches to themselves, so they leave this much free.
  document.documentElement.style.setProperty('--swipe-edge', `${EDGE}px`)
}

const leadsAside = (from: Spot, to: Spot) => to.x - from.x > Math.abs(to.y - from.y)

/** Whether something there moves with the finger, and has told the browser so. */
function isHandled({ clientX, clientY }: Touch): boolean {
  return [clientX, clientX + BESIDE].some((x) => {
    let element = document.elementFromPoint(x, clientY)
    while (element && !/^(none|pan-y)$/.test(getComputedStyle(element).touchAction)) element = element.parentElement
    return element !== null
  })
}
