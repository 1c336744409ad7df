import { type RefObject, useCallback, useLayoutEffect, useRef } from 'react'

/** How rows come into an empty list. */
export type QELListItemAnimation = 'NONE' | 'FADE' | 'SCALE' | 'SIZE' | 'SLIDE'

const starts: Record<QELListItemAnimation, Keyframe | null> = {
  NONE: null,
  FADE: { opacity: 0 },
  SCALE: { transform: 'scale(0)', opacity: 0 },
  SIZE: { transform: 'scaleY(0)', opacity: 0 },
  SLIDE: { transform: 'translateX(-100%)', opacity: 0 },
}

/** More rows than any phone shows at once. */
const SCREENFUL = 20

interface Coming {
  readonly scroller: RefObject<HTMLElement | null>
  readonly rows: RefObject<HTMLElement | null>
  readonly animation: QELListItemAnimation
  /** How long a row takes, and how long after the row before it starts. */
  readonly duration: number
  /** When the list was filled. */
  readonly since: number
}

/** Lets the first screenful of a newly filled list come in row by row. Everything else is simply there. */
export function useListItemAnimation({ scroller, rows, animation, duration, since }: Coming) {
  // Rows that were there before the list, such as when the user comes back to it, have come in already.
  const settled = useRef(since)

  // The list is read from its first row, wherever the rows before were left.
  useLayoutEffect(() => {
    const top = rows.current?.parentElement?.offsetTop ?? 0 // with the space above that row
    if (since && scroller.current) scroller.current.scrollTop = Math.min(scroller.current.scrollTop, top)
  }, [since, scroller, rows])

  /** Takes each row when it is first shown. */
  const onShown = useCallback(
    (row: HTMLElement, index: number) => {
      const delay = since + (index + 1) * duration - performance.now()
      const start = starts[animation]
      if (!start || delay <= 0 || index >= SCREENFUL || settled.current === since) return
      if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
      // A row that waits beside the screen cannot be reached: scrolling to it would turn the page.
      const from = { ...start, visibility: 'hidden' }
      const end = { transform: 'none', opacity: 1 }
      row.animate([from, end], { id: 'coming', delay, duration, easing: 'ease-out', fill: 'backwards' })
    },
    [animation, duration, since],
  )

  /** Whoever scrolls on does not wait for rows. */
  const onScroll = () => {
    if (settled.current === since || !scroller.current || !rows.current) return
    if (scroller.current.scrollTop <= rows.current.offsetTop) return
    settled.current = since
    for (const coming of scroller.current.getAnimations({ subtree: true })) if (coming.id === 'coming') coming.finish()
  }

  return { onShown, onScroll }
}
