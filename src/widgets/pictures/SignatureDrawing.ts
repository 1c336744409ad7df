import { action, computed, makeObservable, observableRef } from 'mobx'
import SignaturePad, { type PointGroup } from 'signature_pad'

/** The pen, on the pad as in the pictures: black, and two points wide. The pad measures from the middle of the line. */
export const PEN = { minWidth: 1, maxWidth: 1, minDistance: 1 }
/** Kept free around the strokes. */
const MARGIN = 2
/** The longer side of the picture, in pixels. */
const LONG_SIDE = 1080

/** What was drawn on a signature pad, in the pad's own measure. */
export class SignatureDrawing {
  /** The finished strokes; one of a single point is a dot. */
  strokes: PointGroup[] = []
  size = { width: 0, height: 0 }
  /** True from the first touch on, before a stroke is finished. */
  isTouched = false

  constructor() {
    makeObservable(this, { strokes: observableRef, isEmpty: computed, keep: action, clear: action })
  }

  get isEmpty(): boolean {
    return this.strokes.length === 0
  }

  /** What a finger draws beside the pad is no part of it: a stroke that leaves the pad and comes back is two. */
  keep(strokes: readonly PointGroup[]): void {
    this.strokes = strokes.flatMap((stroke) => this.partsWithin(stroke))
  }

  private partsWithin(stroke: PointGroup): PointGroup[] {
    const { width, height } = this.size
    const parts: PointGroup['points'][] = [[]]
    for (const point of stroke.points) {
      const isInside = point.x > 0 && point.x < width && point.y > 0 && point.y < height
      if (isInside) parts.at(-1)?.push(point)
      else parts.push([])
    }
    return parts.filter((points) => points.length > 0).map((points) => ({ ...stroke, points }))
  }

  clear(): void {
    this.isTouched = true
    this.strokes = []
  }

  /** The drawing on white paper, as a PNG. */
  toPicture(): Promise<Blob> {
    const { width, height } = this.size
    const scale = LONG_SIDE / Math.max(width, height)
    const size = { width: Math.round(width * scale), height: Math.round(height * scale) }
    return this.paint(size, '#fff', (context) => context.scale(scale, scale))
  }

  /** The strokes alone, as a PNG that can lie on any paper, with nothing around them. */
  toStrokes(): Promise<Blob> {
    const points = this.strokes.flatMap((stroke) => stroke.points)
    const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)]
    const [left, top] = [Math.min(...xs), Math.min(...ys)]
    const size = {
      width: Math.trunc(Math.max(...xs) - left + 2 * MARGIN),
      height: Math.trunc(Math.max(...ys) - top + 2 * MARGIN),
    }
    return this.paint(size, 'transparent', (context) => context.translate(MARGIN - left, MARGIN - top))
  }

  private paint(
    size: { width: number; height: number },
    backgroundColor: string,
    place: (context: CanvasRenderingContext2D) => void,
  ): Promise<Blob> {
    const canvas = Object.assign(document.createElement('canvas'), size)
    const paper = new SignaturePad(canvas, { backgroundColor })
    place(canvas.getContext('2d') as CanvasRenderingContext2D)
    paper.fromData(this.strokes, { clear: false })
    return new Promise((resolve, reject) => {
      canvas.toBlob((picture) => (picture ? resolve(picture) : reject(new Error('The drawing has no picture'))))
    })
  }
}
