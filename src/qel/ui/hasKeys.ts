let tabbed = false

/** Whether the user works with a keyboard of its own. The one that a phone shows has no Tab key, and covers half the screen. */
export const hasKeys = () => tabbed

/** Puts the phone's keyboard away once a field is filled in. Who has another one stays where they are. */
export function hideKeyboard(field: HTMLElement): void {
  if (!tabbed) field.blur()
}

export function watchForKeys(): () => void {
  const listening = new AbortController()
  const options = { capture: true, signal: listening.signal }
  const onKey = ({ key }: KeyboardEvent) => {
    if (key === 'Tab') tabbed = true
  }
  const onTap = () => {
    tabbed = false
  }
  document.addEventListener('keydown', onKey, options)
  document.addEventListener('pointerdown', onTap, options)
  return () => listening.abort()
}
