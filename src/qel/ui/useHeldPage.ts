import { action, observable, runInAction, when } from 'mobx'
import { useContext, useLayoutEffect } from 'react'
import type { Route } from './QELNavigator'
import { ScreenContext } from './useGoingBack'

/** No tap may feel slow for it. */
const LONGEST = 150
/** The pages that wait, and how long each may. */
const held = observable.map<Route, number>([], { deep: false })

/** Has the page wait beside the screen until its content is there, or for a moment, so that it does not come in empty. */
export function useHeldPage(isHeld: boolean, longest = LONGEST): void {
  const page = useContext(ScreenContext)
  useLayoutEffect(() => {
    if (!page || !isHeld) return
    runInAction(() => held.set(page, longest))
    return action(() => {
      held.delete(page)
    })
  }, [page, isHeld, longest])
}

/** Null where the page need not wait. */
export function waitForContent(page: Route): Promise<void> | null {
  const timeout = held.get(page)
  return timeout ? when(() => !held.has(page), { timeout }).catch(() => {}) : null
}
