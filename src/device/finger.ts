/**
 * What moves less may be a tap, which would be lost if the page took the finger for its own. After some 10 points an
 * iPhone scrolls.
 */
const STILL = 8

export interface Spot {
  readonly x: number
  readonly y: number
}

/** Where a finger is now: iPhones go on writing into a touch that they have handed over. */
export const spotOf = ({ clientX: x, clientY: y }: Touch): Spot => ({ x, y })

/** Whether a finger goes somewhere: iPhones tell of each pixel, and also when it only presses harder. */
export const hasLeft = (from: Spot, to: Spot) => Math.hypot(to.x - from.x, to.y - from.y) > STILL
