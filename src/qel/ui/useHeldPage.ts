import { action, observable, runInAction, when } from 'mobx'
import { useContext, useLayoutEffect } from 'react'
import type { Route } from './QELNavigator'
import { ScreenContext } from './useGoingBack'

/** No tap may feel slow for it. */
const LONGEST = 150
const held = observable.set<Route>([], { deep: false })

/** Has the page wait beside the screen until its content is there, or for a moment, so that it does not come in empty. */
export function useHeldPage(isHeld: boolean): void {
  const page = useContext(ScreenContext)
  useLayoutEffect(() => {
    if (!page || !isHeld) return
    runInAction(() => held.add(page))
    return action(() => {
      held.delete(page)
    })
  }, [page, isHeld])
}

/** Null where the page need not wait. */
export function waitForContent(page: Route): Promise<void> | null {
  return held.has(page) ? when(() => !held.has(page), { timeout: LONGEST }).catch(() => {}) : null
}
