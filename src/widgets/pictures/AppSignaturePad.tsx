import { autorun } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef } from 'react'
import SignaturePad from 'signature_pad'
import styles from './AppSignaturePad.module.css'
import { PEN, type SignatureDrawing } from './SignatureDrawing'

interface AppSignaturePadProps {
  readonly drawing: SignatureDrawing
  readonly height?: number
  readonly ref?: RefObject<HTMLCanvasElement | null>
}

/** Takes a signature, by finger, pen or mouse. */
export const AppSignaturePad = observer(function AppSignaturePad({ drawing, height = 250, ref }: AppSignaturePadProps) {
  const own = useRef<HTMLCanvasElement>(null)
  const canvas = ref ?? own

  useEffect(() => {
    const element = canvas.current
    if (!element) return
    const pad = new SignaturePad(element, { ...PEN, throttle: 0 })
    pad.addEventListener('beginStroke', () => {
      drawing.isTouched = true
    })
    pad.addEventListener('endStroke', () => drawing.keep(pad.toData()))
    const stopShowing = autorun(() => pad.fromData(drawing.strokes))
    const observer = new ResizeObserver(() => {
      drawing.size = { width: element.clientWidth, height: element.clientHeight }
      element.width = Math.round(element.clientWidth * devicePixelRatio)
      element.height = Math.round(element.clientHeight * devicePixelRatio)
      element.getContext('2d')?.scale(devicePixelRatio, devicePixelRatio)
      pad.redraw()
    })
    observer.observe(element)
    // The browser would take the end of a swift stroke for a fling, and the next tap for what stops it.
    const keepStill = (event: TouchEvent) => event.preventDefault()
    element.addEventListener('touchstart', keepStill, { passive: false })
    return () => {
      stopShowing()
      observer.disconnect()
      element.removeEventListener('touchstart', keepStill)
      pad.off()
    }
  }, [drawing, canvas])

  return (
    <div className={styles.pad} style={{ height }}>
      <canvas
        ref={canvas}
        className={styles.canvas}
        role="img"
        aria-label={drawing.isEmpty ? 'Signature pad, empty' : 'Signature pad, signed'}
      />
    </div>
  )
})
