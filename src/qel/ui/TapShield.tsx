import { action, observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type SyntheticEvent, useEffect, useLayoutEffect } from 'react'
import { letSwipesThrough } from './letSwipesThrough'
import styles from './TapShield.module.css'

interface Spot {
  readonly left: number
  readonly top: number
}

/** Where the user last tapped. */
let tapped: Spot | null = null
const covered = observable.box<{ readonly spot: Spot; readonly count: number } | null>(null, { deep: false })
let count = 0

/** Keeps a second tap from what has come under the finger: the spot that was tapped takes none for a moment. */
export const coverTapped = action(() => {
  if (tapped) covered.set({ spot: tapped, count: ++count })
})

/**
 * Does so whenever `shown` is another one. Screens and dialogs see to it by themselves, and so do buttons that their own
 * tap takes away; a part that changes in its place calls it.
 */
export function useTapShield(shown: unknown): void {
  useLayoutEffect(coverTapped, [shown])
}

/** Lies over the spot, above all screens and dialogs. */
export const TapShield = observer(function TapShield() {
  useEffect(() => {
    const listening = new AbortController()
    const options = { capture: true, signal: listening.signal }
    const remember = ({ clientX, clientY }: PointerEvent) => {
      tapped = { left: clientX, top: clientY }
    }
    // It was no tap: the finger scrolls, and may do so again from the same spot.
    const forget = () => {
      tapped = null
    }
    document.addEventListener('pointerdown', remember, options)
    document.addEventListener('pointercancel', forget, options)
    return () => listening.abort()
  }, [])
  const shield = covered.get()
  return (
    shield && (
      // biome-ignore lint/a11y: it does nothing that could be done in other ways
      <div
        key={shield.count}
        ref={watch}
        className={styles.shield}
        style={shield.spot}
        onMouseDown={swallow}
        onPointerUp={swallow}
        onClick={swallow}
      />
    )
  )
})

function watch(shield: HTMLDivElement | null): void {
  if (shield) letSwipesThrough(shield)
}

/**
 * A tap on nothing would take the focus, and with it the keyboard, from the field that has just got it. And for what
 * cannot be clicked phones look for something near the finger that can.
 */
function swallow(event: SyntheticEvent): void {
  event.preventDefault()
  event.stopPropagation()
}
