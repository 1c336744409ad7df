import { type RefObject, useLayoutEffect, useRef } from 'react'
import { hasKeys } from './hasKeys'

const CONTROLS = 'a, :is(button, input, select, textarea):enabled'
/** With these a phone brings up its keyboard or its wheel of choices. */
const FILLED_IN = 'textarea, select, input:not([type="checkbox"], [type="radio"], [type="file"], [type="range"])'

/**
 * Keeps the user's place in a screen or dialog: whenever it comes to the front, the focus goes back to where it was in it.
 * One that has just opened is entered by its heading. What has taken the focus by itself keeps it.
 */
export function useKeptFocus(within: RefObject<HTMLElement | null>, inFront: boolean): void {
  /** What had the focus, and all that was around it, from the inside out. */
  const place = useRef<readonly Element[]>([])
  useLayoutEffect(() => {
    const layer = within.current
    if (!layer || !inFront) return
    const remember = () => {
      place.current = placeIn(layer)
    }
    const enter = () => {
      if (!goBackTo(place.current)) leadTo(layer.querySelector('h1') ?? layer)
    }
    layer.addEventListener('focusin', remember)
    if (layer.contains(document.activeElement)) remember()
    else enter()

    // Such as a button that made room for what it has brought, or one that led to the last of a few.
    const losses = new MutationObserver(() => {
      const [former] = place.current
      const isElsewhere = ![document.body, former].includes(document.activeElement as Element)
      if (former && !isThere(former) && !isElsewhere) enter()
    })
    losses.observe(layer, { childList: true, subtree: true, attributeFilter: ['disabled'] })
    return () => {
      layer.removeEventListener('focusin', remember)
      losses.disconnect()
    }
  }, [within, inFront])
}

/** Has the user go on from here: a control, or what is none, such as the heading of what is new. */
export function leadTo(element: HTMLElement | null): void {
  if (!element) return
  if (element.tabIndex < 0) element.tabIndex = -1 // it then takes the focus
  // The browser would scroll to where a screen or dialog is still coming from.
  element.focus({ preventScroll: true })
}

function placeIn(layer: Element): Element[] {
  const place: Element[] = []
  for (let element = document.activeElement; element && element !== layer; element = element.parentElement) {
    place.push(element)
  }
  return place
}

const isThere = (element: Element) => element.isConnected && !element.matches(':disabled')

/** If what had the focus is gone, what has come in its stead is next to it. */
function goBackTo(place: readonly Element[]): boolean {
  const [former] = place
  const nearest = place.find(isThere)
  const control = nearest === former ? nearest : nearest?.querySelector(CONTROLS)
  if (!(control instanceof HTMLElement)) return false
  leadTo(
    control.matches(FILLED_IN) && matchMedia('(pointer: coarse)').matches && !hasKeys() ? standIn(control) : control,
  )
  return document.activeElement !== document.body
}

/** Keeps the user's place without the phone's keyboard: the field's label stands for it, or what is around it. */
export function standIn(field: Element): HTMLElement | null {
  return (field as HTMLInputElement).labels?.[0] ?? field.parentElement
}
