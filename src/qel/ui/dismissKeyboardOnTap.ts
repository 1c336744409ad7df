const CONTROLS = 'a, button, input, label, select, textarea, summary, [contenteditable], [tabindex="0"]'

/**
 * Closes the phone's keyboard when the user taps beside the fields; web views on iOS don't by themselves.
 * A finger that scrolls ends in no pointerup, so the keyboard stays.
 */
export function dismissKeyboardOnTap(): () => void {
  const onTap = ({ target }: Event) => {
    const field = document.activeElement
    const isBeside = target instanceof Element && !target.closest(CONTROLS)
    if (isBeside && field instanceof HTMLElement && field.matches('input, textarea')) field.blur()
  }
  document.addEventListener('pointerup', onTap)
  return () => document.removeEventListener('pointerup', onTap)
}
