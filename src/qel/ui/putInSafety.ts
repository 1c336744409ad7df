import { useContext, useEffect, useEffectEvent } from 'react'
import { errorText, logQEL } from '../core/logQEL'
import { wait } from '../core/QELCodeUtil'
import { ScreenContext } from './useGoingBack'

/** How long the user is kept waiting for it. What is still being written then goes on. */
const PATIENCE = 3000

const keepers = new Set<() => Promise<unknown>>()

/**
 * Has every open form keep what was entered in it. To be called before something that the form may not outlive, such as
 * the camera, which can cost the app its place in memory. Ends soon, whatever happens.
 */
export async function putInSafety(): Promise<void> {
  if (keepers.size === 0) return
  // A form may hand what it has to the one that it was opened from.
  const newestFirst = [...keepers].reverse()
  const kept = Promise.all(
    newestFirst.map((keep) =>
      keep().catch((error) => logQEL('putInSafety', `An open form could not be kept : ${errorText(error)}`)),
    ),
  )
  await Promise.race([kept, wait(PATIENCE)])
}

/** Has `keep` called, as long as the form is open, whenever what was entered in it may get lost. */
export function useSafekeeping(keep: () => Promise<unknown>): void {
  const screen = useContext(ScreenContext)
  const keepNow = useEffectEvent(async () => {
    if (!screen?.closing) await keep()
  })
  useEffect(() => {
    const keeper = () => keepNow()
    keepers.add(keeper)
    return () => {
      keepers.delete(keeper)
    }
  }, [])
}
