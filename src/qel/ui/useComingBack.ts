import { observable, reaction, runInAction } from 'mobx'
import { useEffect, useEffectEvent, useRef } from 'react'
import { onActiveChange } from '../../device/LifeCycle'
import { delay } from '../core/QELCodeUtil'
import { countRequests, hasConnection, isAnsweredSince, whenConnected } from '../web/QELConnection'
import { useInFront } from './InFront'

/** Who was away for less finds what they left. */
const GLANCE = 60_000

/** How often the user has come back to what may be out of date by then. */
const returns = observable.box(0)
let leftAt: number | null = null
let waitsForConnection = false
/** How many requests had left when everything was last asked for. */
let requestsBefore = countRequests()
let callOffRetry = () => {}

onActiveChange((isActive) => {
  callOffRetry()
  const away = leftAt === null ? 0 : Date.now() - leftAt
  leftAt = isActive ? null : Date.now()
  // A clock that was put back meanwhile says nothing.
  if (isActive && (away >= GLANCE || away < 0 || isUnanswered())) comeBack()
})

/** What was asked for is still as old as before. */
const isUnanswered = () => !isAnsweredSince(requestsBefore)

/** Has everything that `useComingBack` watches over asked for anew, once it is in front. */
export function comeBack(): void {
  countReturn()
  seeItAnswered()
}

/** The phone may have no connection yet, or one that leads nowhere until the user has signed in to it. */
async function seeItAnswered(): Promise<void> {
  callOffRetry()
  callOffRetry = delay(GLANCE, () => isUnanswered() && countReturn())
  if (waitsForConnection || (await hasConnection())) return
  waitsForConnection = true
  await whenConnected()
  waitsForConnection = false
  comeBack()
}

function countReturn(): void {
  requestsBefore = countRequests()
  runInAction(() => returns.set(returns.get() + 1))
}

// Who has just started the app is served like who comes back.
seeItAnswered()

interface Options {
  /** Asks as well when the user comes back from another page or screen. */
  readonly fromAnywhere?: boolean
  /** Asks at each return, whatever is in front. */
  readonly evenBehind?: boolean
}

/**
 * Has what a component shows asked for anew when the user comes back to the app after a while: at once where it is in front,
 * otherwise when it comes to the front again. Nobody waits for the answer, so a failure is not told.
 */
export function useComingBack(ask: () => unknown, { fromAnywhere = false, evenBehind = false }: Options = {}): void {
  const isInFront = useInFront() || evenBehind
  const seen = useRef(returns.get())
  const askAnew = useEffectEvent(ask)
  useEffect(() => {
    if (!isInFront) return
    const notice = (count: number) => {
      const isNew = count !== seen.current
      seen.current = count
      if (isNew) askAnew()
    }
    const stop = reaction(() => returns.get(), notice, { fireImmediately: true })
    return () => {
      stop()
      if (fromAnywhere) seen.current = -1
    }
  }, [isInFront, fromAnywhere])
}
