import { useContext, useEffect, useEffectEvent } from 'react'
import { wait } from '../core/QELCodeUtil'
import { type ComponentLoader, preloadComponent } from './loadComponent'
import { QELListItemRepository } from './QELListItemRepository'
import { RouteContext } from './QELPanel'

/** For so long after it was touched the app is at work for the user. */
const REST = 2000
/** Between two files, so that a tap never waits for more than one. */
const PAUSE = 50

/**
 * Loads all screens and rows that are still missing while nothing else is to do, so that each comes at once when it is
 * first opened. A touch stops it for a moment, and so does what the app itself is busy with.
 */
export function useLoadAhead(isBusy: () => boolean): void {
  const routes = useContext(RouteContext)
  const isAppBusy = useEffectEvent(isBusy)

  useEffect(() => {
    const leaving = new AbortController()
    const { signal } = leaving
    let touchedAt = performance.now()
    const touch = () => {
      touchedAt = performance.now()
    }
    for (const event of ['pointerdown', 'keydown', 'scroll']) {
      document.addEventListener(event, touch, { capture: true, signal })
    }
    const isAtRest = () => performance.now() - touchedAt >= REST && !isAppBusy()

    const loadAll = async () => {
      const loaders = [...QELListItemRepository.loaders(), ...Object.values(routes ?? {})] as ComponentLoader<never>[]
      for (const load of loaders) {
        do await wait(PAUSE)
        while (!isAtRest() && !signal.aborted)
        if (signal.aborted) return
        await preloadComponent(load)
      }
    }
    loadAll()
    return () => leaving.abort()
  }, [routes])
}
