/** So many steps back are answered without a touch between them. */
const AHEAD = 20

let top = AHEAD
let place = 0

/** Where the app stands in the history. What a frame shows does not change it. */
const currentPlace = (): number => history.state?.place ?? 0

function laySteps(): void {
  for (place = currentPlace(); place < top; ) history.pushState({ place: ++place }, '')
}

/**
 * Tells of each step back in the history. The listener answers whether it closed something; if not, the app is left.
 * A quick user takes the next step before the app hears of the last one, so the entries for them are laid ahead.
 */
export function onStepBack(listener: () => boolean): void {
  window.addEventListener('popstate', () => {
    const before = place
    place = currentPlace()
    // The forward button leads to nothing new.
    for (let step = place; step < before; step++) if (!listener()) return history.go(-1 - place)
  })
  // Not right after a step back: the browser's button skips a page that lays entries before it is touched again.
  for (const touch of ['pointerup', 'keydown']) window.addEventListener(touch, laySteps, true)
  laySteps()
}

/** For a frame that opens now: the returned function tells whether it has led to further pages, and still stands there. */
export function followFrame(): () => boolean {
  const { length } = history
  const opened = currentPlace()
  return () => history.length > length && currentPlace() === opened
}

/** The pages of a frame that is gone stay in the history, and nothing would answer them: a step covers them. */
export function coverFramePages(): void {
  top = currentPlace() + 1
  laySteps()
}
