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

  /** What a finger draws beside the pad is no part of it: a stroke that leaves the pad and comes back is two. */
  add(stroke: readonly InkPoint[]): void {
    const { width, height } = this.size
    const parts: InkPoint[][] = [[]]
    for (const point of stroke) {
      const isInside = point.x > 0 && point.x < width && point.y > 0 && point.y < height
      if (isInside) parts.at(-1)?.push(point)
      else parts.push([])
    }
    this.strokes = [...this.strokes, ...parts.filter((part) => part.length > 0)]
  }

  clear(): void {
    this.isTouched = true
    this.strokes = []
  }

  /** The drawing on white paper, as a PNG. */
  toPicture(): Promise<Blob> {
    const { width, height } = this.size
    const scale = LONG_SIDE / Math.max(width, height)
    return paint({ width: Math.round(width * scale), height: Math.round(height * scale) }, (context, canvas) => {
      context.fillStyle = '#fff'
      context.fillRect(0, 0, canvas.width, canvas.height)
      context.scale(scale, scale)
      for (const stroke of this.strokes) drawStroke(context, stroke)
    })
  }

  /** The strokes alone, as a PNG that can lie on any paper: black, with nothing around them. */
  toStrokes(): Promise<Blob> {
    const points = this.strokes.flat()
    const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)]
    const [left, top] = [Math.min(...xs), Math.min(...ys)]
    const size = {
      width: Math.trunc(Math.max(...xs) - left + 2 * PEN),
      height: Math.trunc(Math.max(...ys) - top + 2 * PEN),
    }
    return paint(size, (context) => {
      context.translate(PEN - left, PEN - top)
      for (const stroke of this.strokes) {
        const even = stroke.map((point) => ({ ...point, width: PEN }))
        drawStroke(context, even, 0, even.length, '#000')
      }
    })
  }
}

/** The width of the pen where all signatures must look alike, and of the margin around them. */
const PEN = 2

function paint(
  size: { width: number; height: number },
  draw: (context: CanvasRenderingContext2D, canvas: HTMLCanvasElement) => void,
): Promise<Blob> {
  const canvas = Object.assign(document.createElement('canvas'), size)
  draw(canvas.getContext('2d') as CanvasRenderingContext2D, canvas)
  return new Promise((resolve, reject) => {
    canvas.toBlob((picture) => (picture ? resolve(picture) : reject(new Error('The drawing has no picture'))))
  })
}

/** Draws the points of a stroke, or some of them. Each bends the line from the middle before it to the middle after it. */
export function drawStroke(
  context: CanvasRenderingContext2D,
  stroke: readonly InkPoint[],
  from = 0,
  to = stroke.length,
  ink = INK,
): void {
  context.strokeStyle = ink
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
