import { createContext, useContext, useEffect, useEffectEvent } from 'react'
import type { Route } from './QELNavigator'

/** The screen that a component belongs to. */
export const ScreenContext = createContext<Route | null>(null)

/** Has the listener called, in place of closing the screen, when the user goes back. */
export function useGoingBack(listener: () => void): void {
  const screen = useContext(ScreenContext)
  const goBack = useEffectEvent(listener)
  useEffect(() => {
    if (!screen) return
    screen.onBack = () => goBack()
    return () => {
      screen.onBack = null
    }
  }, [screen])
}
