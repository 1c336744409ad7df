const TYPED = 'textarea, input:not([type="checkbox"], [type="radio"])'
const PRESSED = 'a[href], button, [role="button"], input, select:enabled'
/** So long after the finger was lifted a browser may still send a click of its own. */
const LATE = 500

/**
 * Has a button, link, tick or choice act, too, when the finger rests on it before it is lifted. Android takes that for a
 * wish to see a menu, and sends no click.
 */
export function letSlowPressesAct(): void {
  let held: HTMLElement | null = null
  let isSlow = false
  let actedAt = Number.NEGATIVE_INFINITY

  const listen = <Name extends keyof DocumentEventMap>(name: Name, listener: (event: DocumentEventMap[Name]) => void) =>
    document.addEventListener(name, listener, true)

  listen('pointerdown', ({ pointerType, isPrimary, target }) => {
    held = pointerType === 'touch' && isPrimary ? controlOf(target) : null
    isSlow = false
    actedAt = Number.NEGATIVE_INFINITY
  })
  // The finger scrolls, or something else moves with it.
  listen('pointercancel', () => {
    held = null
  })
  listen('gotpointercapture', ({ target }) => {
    if (!held?.contains(target as Node)) held = null
  })
  // A list that is pulled down keeps the browser from scrolling. The window is the last to hear of it.
  const onMove = ({ defaultPrevented }: TouchEvent) => {
    if (defaultPrevented) held = null
  }
  window.addEventListener('touchmove', onMove, { passive: true })
  const keepMenuAway = (event: Event) => {
    if (!held) return
    event.preventDefault()
    isSlow = true
  }
  listen('contextmenu', keepMenuAway)
  listen('dragstart', keepMenuAway) // of a picture on the button

  listen('pointerup', ({ clientX, clientY, timeStamp }) => {
    const control = held
    held = null
    if (!control || !isSlow || !control.contains(document.elementFromPoint(clientX, clientY))) return
    act(control)
    actedAt = timeStamp
  })
  // Keys, screen readers and scripts send clicks without a count.
  const dropLate = (event: MouseEvent) => {
    if (!event.isTrusted || event.detail === 0 || event.timeStamp - actedAt > LATE) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  listen('mousedown', dropLate) // It would take the focus from where the press has led, and close a dropdown.
  listen('click', dropLate)
}

/** What a finger on it presses. A field to type in has use for a menu: its text is selected and pasted there. */
function controlOf(target: EventTarget | null): HTMLElement | null {
  if (!(target instanceof Element) || target.matches(TYPED)) return null
  return target.closest<HTMLElement>('label') ?? target.closest<HTMLElement>(PRESSED)
}

function act(control: HTMLElement): void {
  // As when the browser clicks. Straight from a field, the focus would bring its ring along.
  const field = document.activeElement
  if (field instanceof HTMLElement && field !== control) field.blur()
  control.focus({ preventScroll: true })
  if (!(control instanceof HTMLSelectElement)) control.click()
  // Older web views let no page open them.
  else if ('showPicker' in control) control.showPicker()
}
