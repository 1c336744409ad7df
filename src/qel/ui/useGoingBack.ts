import { createContext, useContext, useEffect, useEffectEvent, useState } from 'react'
import type { Route } from './QELNavigator'

/** The screen that a component belongs to. */
export const ScreenContext = createContext<Route | null>(null)

let count = 0

/**
 * Has the listener called, in place of closing the screen, when the user goes back. Of several on one screen the one
 * that came last is called.
 */
export function useGoingBack(listener: () => void): void {
  const screen = useContext(ScreenContext)
  const goBack = useEffectEvent(listener)
  // Counted while drawing, which begins with what is around a part: the part's effect would run first.
  const [place] = useState(() => ++count)
  useEffect(() => {
    screen?.backListeners.set(place, () => goBack())
    return () => {
      screen?.backListeners.delete(place)
    }
  }, [screen, place])
}
