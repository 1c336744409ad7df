import { action, computed, makeObservable, observableRef } from 'mobx'

export interface InkPoint {
  readonly x: number
  readonly y: number
  /** The ink's width there. */
  readonly width: number
}

const INK = '#0b254e'
/** The longer side of the picture, in pixels. */
const LONG_SIDE = 1080

/** What was drawn on a signature pad, in the pad's own measure. */
export class SignatureDrawing {
  /** The finished strokes. */
  strokes: readonly (readonly InkPoint[])[] = []
  size = { width: 0, height: 0 }
  /** True from the first touch on, before a stroke is finished. */
  isTouched = false

  constructor() {
    makeObservable(this, { strokes: observableRef, isEmpty: computed, add: action, clear: action })
  }

  get isEmpty(): boolean {
    return this.strokes.length === 0
  }

  add(stroke: readonly InkPoint[]): void {
    this.strokes = [...this.strokes, stroke]
  }

  clear(): void {
    this.isTouched = true
    this.strokes = []
  }

  /** The drawing on white paper, as a PNG. */
  async toPicture(): Promise<Blob> {
    const { width, height } = this.size
    const scale = LONG_SIDE / Math.max(width, height)
    const canvas = document.createElement('canvas')
    canvas.width = Math.round(width * scale)
    canvas.height = Math.round(height * scale)
    const context = canvas.getContext('2d') as CanvasRenderingContext2D
    context.fillStyle = '#fff'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.scale(scale, scale)
    for (const stroke of this.strokes) drawStroke(context, stroke)
    return new Promise((resolve, reject) => {
      canvas.toBlob((picture) => (picture ? resolve(picture) : reject(new Error('The drawing has no picture'))))
    })
  }
}

/** Draws the points of a stroke, or some of them. Each bends the line from the middle before it to the middle after it. */
export function drawStroke(
  context: CanvasRenderingContext2D,
  stroke: readonly InkPoint[],
  from = 0,
  to = stroke.length,
): void {
  context.strokeStyle = INK
  context.lineCap = 'round'
  for (let at = from; at < to; at++) {
    const point = stroke[at] as InkPoint
    const start = middle(stroke[at - 1] ?? point, point)
    const end = middle(point, stroke[at + 1] ?? point)
    context.lineWidth = point.width
    context.beginPath()
    context.moveTo(start.x, start.y)
    context.quadraticCurveTo(point.x, point.y, end.x, end.y)
    context.stroke()
  }
}

function middle(a: InkPoint, b: InkPoint) {
  return { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 }
}
