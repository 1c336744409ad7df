import { observer } from 'mobx-react-lite'
import { type PointerEvent, useCallback, useEffect, useRef } from 'react'
import styles from './AppSignaturePad.module.css'
import { drawStroke, type InkPoint, type SignatureDrawing } from './SignatureDrawing'

/** The stroke that is being drawn. */
interface Line {
  readonly pointer: number
  /** Where the pad lies: not every engine tells the place within it for all events. */
  readonly pad: DOMRect
  readonly stroke: InkPoint[]
  time: number
}

interface AppSignaturePadProps {
  readonly drawing: SignatureDrawing
  readonly height?: number
}

/** Takes a signature, by finger, pen or mouse. */
export const AppSignaturePad = observer(function AppSignaturePad({ drawing, height = 250 }: AppSignaturePadProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const current = useRef<Line | null>(null)
  const { strokes } = drawing

  const redraw = useCallback(() => {
    const context = canvas.current?.getContext('2d')
    if (!context) return
    const { width, height } = drawing.size
    context.setTransform(devicePixelRatio, 0, 0, devicePixelRatio, 0, 0)
    context.clearRect(0, 0, width, height)
    for (const stroke of drawing.strokes) drawStroke(context, stroke)
    if (current.current) drawStroke(context, current.current.stroke)
  }, [drawing])

  useEffect(() => {
    const element = canvas.current
    if (!element) return
    const observer = new ResizeObserver(() => {
      drawing.size = { width: element.clientWidth, height: element.clientHeight }
      element.width = Math.round(element.clientWidth * devicePixelRatio)
      element.height = Math.round(element.clientHeight * devicePixelRatio)
      redraw()
    })
    observer.observe(element)
    // The browser would take the end of a swift stroke for a fling, and the next tap for what stops it.
    element.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false })
    return () => observer.disconnect()
  }, [drawing, redraw])

  useEffect(redraw, [strokes, redraw])

  const begin = (event: PointerEvent<HTMLCanvasElement>) => {
    if (current.current || event.button !== 0) return // a palm beside the pen draws nothing
    event.currentTarget.setPointerCapture(event.pointerId)
    drawing.isTouched = true
    const pad = event.currentTarget.getBoundingClientRect()
    const point = { x: event.clientX - pad.left, y: event.clientY - pad.top, width: 2.5 }
    current.current = { pointer: event.pointerId, pad, stroke: [point], time: event.timeStamp }
    redraw()
  }
  const move = ({ pointerId, nativeEvent }: PointerEvent) => {
    const line = current.current
    const context = canvas.current?.getContext('2d')
    if (!context || line?.pointer !== pointerId) return
    // Between two frames the finger was in more places than the last.
    const events = nativeEvent.getCoalescedEvents?.() ?? []
    for (const event of events.length ? events : [nativeEvent]) {
      const point = inkPoint(event, line)
      if (!point) continue
      line.stroke.push(point)
      line.time = event.timeStamp
      // The newest point waits for the next one, which tells where the line bends.
      drawStroke(context, line.stroke, line.stroke.length - 2, line.stroke.length - 1)
    }
  }
  const end = ({ pointerId }: PointerEvent) => {
    const line = current.current
    if (line?.pointer !== pointerId) return
    current.current = null
    drawing.add(line.stroke)
  }

  return (
    <div className={styles.pad} style={{ height }}>
      <canvas
        ref={canvas}
        className={styles.canvas}
        role="img"
        aria-label={drawing.isEmpty ? 'Signature pad, empty' : 'Signature pad, signed'}
        onPointerDown={begin}
        onPointerMove={move}
        onPointerUp={end}
        onPointerCancel={end}
      />
    </div>
  )
})

const THICK = 3.4
const THIN = 1.4

/** Ink flows thinner under a faster hand. Null for a place that is hardly another one. */
function inkPoint({ clientX, clientY, timeStamp }: MouseEvent, { pad, stroke, time }: Line): InkPoint | null {
  const last = stroke.at(-1) as InkPoint
  const [x, y] = [clientX - pad.left, clientY - pad.top]
  const way = Math.hypot(x - last.x, y - last.y)
  if (way < 1) return null
  const width = Math.max(THIN, THICK - way / Math.max(timeStamp - time, 1))
  return { x, y, width: last.width * 0.75 + width * 0.25 }
}
