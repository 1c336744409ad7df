/** A swipe is no tap: though it begins on `cover`, it scrolls what lies below, or draws on it. */
export function letSwipesThrough(cover: HTMLElement): void {
  let begun: PointerEvent | null = null
  cover.addEventListener('pointerdown', (event) => {
    if (event.pointerType === 'mouse') return
    begun = event
    // Only once the finger has moved does the browser look for what to scroll.
    cover.style.pointerEvents = 'none'
  })
  cover.addEventListener('touchstart', (event) => {
    const isDrawnOn = begun && getComputedStyle(below(begun)).touchAction === 'none'
    if (isDrawnOn) event.preventDefault()
    else begun = null
  })
  cover.addEventListener('pointermove', (event) => {
    if (!begun) return
    cover.releasePointerCapture(event.pointerId)
    below(begun).dispatchEvent(new PointerEvent('pointerdown', begun))
    begun = null
  })
  // It was a tap after all, and the click is still to come.
  cover.addEventListener('pointerup', () => {
    begun = null
    cover.style.pointerEvents = ''
  })
}

const below = ({ clientX, clientY }: PointerEvent) => document.elementFromPoint(clientX, clientY) ?? document.body
