/** How a screen or a dialog comes in. None means the usual way: pages slide in over the one before, dialogs fade. */
export type PageTransition = 'BOTTOM_TOP' | 'LEFT_RIGHT' | 'RIGHT_LEFT' | 'SCALE' | 'FADE' | 'BLUR_BACKGROUND'

interface Movement {
  readonly from: Keyframe
  readonly easing: string
  readonly duration: number
}

const movements: Record<PageTransition, Movement> = {
  BOTTOM_TOP: { from: { transform: 'translateY(100%)' }, easing: 'ease', duration: 500 },
  LEFT_RIGHT: { from: { transform: 'translateX(-100%)' }, easing: 'linear', duration: 300 },
  RIGHT_LEFT: { from: { transform: 'translateX(100%)' }, easing: 'linear', duration: 300 },
  SCALE: { from: { transform: 'scale(0)' }, easing: 'cubic-bezier(0.4, 0, 0.2, 1)', duration: 300 },
  FADE: { from: { opacity: 0 }, easing: 'linear', duration: 300 },
  BLUR_BACKGROUND: { from: { opacity: 0 }, easing: 'linear', duration: 300 },
}

/** Whole, since two pages that are seen through each other can't be read. Its shadow comes and goes with it. */
const page: Movement = {
  from: { transform: 'translateX(calc(100% + 24px))' },
  easing: 'cubic-bezier(0.2, 0, 0, 1)',
  duration: 300,
}

const CLOSING = 300

async function play(
  element: Element,
  keyframes: Keyframe[] | PropertyIndexedKeyframes,
  duration: number,
  easing: string,
  ready: Promise<void> | null = null,
): Promise<void> {
  const still = matchMedia('(prefers-reduced-motion: reduce)').matches
  const animation = element.animate(keyframes, { duration: still ? 0 : duration, easing, fill: 'both' })
  if (ready) {
    animation.pause()
    animation.currentTime = -1 // where it begins, even if it takes no time
    const since = performance.now()
    await ready
    // What has waited moves faster, and stands as soon as what had not to wait.
    const waited = (performance.now() - since) / (duration || 1)
    animation.playbackRate = 1 / Math.max(1 - waited, 0.5)
    animation.play()
  }
  // A cancelled animation, such as that of an element taken away, is over as well.
  await animation.finished.catch(() => undefined)
  animation.cancel()
}

const placed: Keyframe = { transform: 'none', opacity: 1 }

/** What fades has its ground first, and then the text on it. */
function playIn(
  element: HTMLElement,
  text: Iterable<Element>,
  { from, easing }: Movement,
  duration: number,
  ready?: Promise<void> | null,
): Promise<void> {
  if (!('opacity' in from)) return play(element, [from, placed], duration, easing, ready)
  hideText(text, [0, 0.5], duration, ready)
  return play(element, [from, { ...placed, offset: 0.5 }, placed], duration, easing, ready)
}

/** Leaves from where the element is by now: it may still be coming in. `start`: when in its time it sets off. */
function playOut(element: HTMLElement, { from, easing }: Movement, duration: number, start = 0): Promise<void> {
  const { transform, opacity } = getComputedStyle(element)
  element.style.opacity = '0' // holds between the animation's end and the element's removal
  const now = { transform, opacity }
  return play(element, [now, { ...now, offset: start }, { opacity, ...from }], duration, easing)
}

export function playPageOpening(
  element: HTMLElement,
  ready: Promise<void> | null,
  transition?: PageTransition,
  duration?: number,
): Promise<void> {
  const movement = transition ? movements[transition] : page
  return playIn(element, element.children, movement, duration ?? movement.duration, ready)
}

export function playPageClosing(element: HTMLElement, transition?: PageTransition): Promise<void> {
  return playOut(element, transition ? movements[transition] : page, CLOSING)
}

export const DIALOG_DURATION = 250

export function playDialog(
  element: HTMLElement,
  way: 'in' | 'out',
  transition: PageTransition = 'FADE',
  duration = DIALOG_DURATION,
): Promise<void> {
  const movement = movements[transition]
  const text = element.querySelectorAll(':scope > * > *') // what holds it is the ground
  if (way === 'in') return playIn(element, text, movement, duration)
  const fades = 'opacity' in movement.from
  const seen = Number(getComputedStyle(element).opacity) // not whole while it is still coming in
  const rest = duration * seen // what has hardly come goes sooner, and gives back what it hides
  if (fades) hideText(text, [seen === 1 ? 0.5 : 0, 1], rest)
  return playOut(element, movement, rest, fades ? 0.5 : 0)
}

/** Text is seen only while its ground is whole: through that, what is below could be read as well. */
function hideText(text: Iterable<Element>, offset: number[], duration: number, ready?: Promise<void> | null): void {
  for (const part of text) play(part, { opacity: [0, 0], offset }, duration, 'linear', ready)
}
