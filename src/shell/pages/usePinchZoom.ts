import { type RefObject, useEffect, useRef, useState } from 'react'

export const LARGEST = 4
const DOUBLE_TAP = 2
/** The part of a page's width that is usually left free at its side. */
const MARGIN = 0.09
const EDGE = 16

interface Point {
  readonly x: number
  readonly y: number
}

/**
 * Lets two fingers enlarge what an element scrolls; so do two taps, and the wheel with the control key. The element
 * has the scale as `--zoom` at once; the answered one follows when the fingers are lifted, for what is costly to draw.
 * `zoomBy` does the same for buttons.
 */
export function usePinchZoom(scroller: RefObject<HTMLElement | null>) {
  const [settled, settle] = useState(1)
  const byButton = useRef<(factor: number) => void>(null)

  useEffect(() => {
    const element = scroller.current
    if (!element) return
    let zoom = 1
    let fingers: { readonly middle: Point; readonly distance: number } | null = null

    /** The point of the content that was under `from` then is under `to`. */
    const zoomTo = (wanted: number, from: Point, to = from) => {
      const next = Math.min(LARGEST, Math.max(1, wanted))
      const { left, top } = element.getBoundingClientRect()
      const x = ((element.scrollLeft + from.x - left) * next) / zoom - (to.x - left)
      const y = ((element.scrollTop + from.y - top) * next) / zoom - (to.y - top)
      zoom = next
      element.style.setProperty('--zoom', `${zoom}`)
      element.scrollTo(x, y)
    }

    byButton.current = (factor) => {
      // The lines begin at the screen's edge, and the reader goes on with the same one.
      const { left, top, width } = element.getBoundingClientRect()
      const beginning = { x: left + width * zoom * MARGIN - element.scrollLeft, y: top }
      zoomTo(zoom * factor, beginning, { x: left + EDGE, y: top })
      settle(zoom)
    }
    const onTouch = (event: TouchEvent) => {
      const [a, b] = event.touches
      const before = fingers
      fingers = a && b ? measure(a, b) : null
      if (before && fingers) {
        event.preventDefault()
        zoomTo((zoom * fingers.distance) / before.distance, before.middle, fingers.middle)
      } else if (before) {
        settle(zoom)
      }
    }
    const onDoubleClick = ({ clientX: x, clientY: y }: MouseEvent) => {
      zoomTo(zoom > 1 ? 1 : DOUBLE_TAP, { x, y })
      settle(zoom)
    }
    let resting: ReturnType<typeof setTimeout>
    const onWheel = (event: WheelEvent) => {
      if (!event.ctrlKey) return
      event.preventDefault()
      zoomTo(zoom * Math.exp(-event.deltaY / 200), { x: event.clientX, y: event.clientY })
      clearTimeout(resting)
      resting = setTimeout(() => settle(zoom), 200)
    }

    const listening = new AbortController()
    const options = { signal: listening.signal, passive: false }
    for (const name of ['touchstart', 'touchmove', 'touchend', 'touchcancel'] as const) {
      element.addEventListener(name, onTouch, options)
    }
    element.addEventListener('dblclick', onDoubleClick, options)
    element.addEventListener('wheel', onWheel, options)
    return () => {
      listening.abort()
      clearTimeout(resting)
    }
  }, [scroller])

  return { zoom: settled, zoomBy: (factor: number) => byButton.current?.(factor) }
}

function measure(a: Touch, b: Touch) {
  return {
    middle: { x: (a.clientX + b.clientX) / 2, y: (a.clientY + b.clientY) / 2 },
    distance: Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY),
  }
}
