import { leadTo, standIn } from './useKeptFocus'

const CONTROLS = 'a, button, input, label, select, textarea, summary, [contenteditable], [tabindex="0"]'

/**
 * Closes the phone's keyboard when the user taps beside the fields, which web views on iOS don't by themselves, and when
 * a finger scrolls that did not come down on the field itself.
 */
export function dismissKeyboard(): () => void {
  const onTap = ({ target }: Event) => {
    if (target instanceof Element && !target.closest(CONTROLS)) fieldInUse()?.blur()
  }
  // The browser takes a finger that scrolls away from the page. Pages that are swiped take the user's place along.
  const onScroll = ({ target }: Event) => {
    const field = fieldInUse()
    if (field && field !== target) leadTo(standIn(field))
  }
  document.addEventListener('pointerup', onTap)
  document.addEventListener('pointercancel', onScroll)
  return () => {
    document.removeEventListener('pointerup', onTap)
    document.removeEventListener('pointercancel', onScroll)
  }
}

function fieldInUse(): HTMLElement | null {
  const field = document.activeElement
  return field instanceof HTMLElement && field.matches('input, textarea') ? field : null
}
