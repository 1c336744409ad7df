import { compareStructural } from 'mobx'
import { type RefObject, useLayoutEffect, useRef } from 'react'
import type { VirtualizerHandle } from 'virtua'

/** So many rows at most come or go while somebody looks away. In thousands, a row that has gone would be sought for long. */
const NEARBY = 200

interface Shown {
  readonly virtualizer: RefObject<VirtualizerHandle | null>
  readonly rows: readonly unknown[]
  /** How far below the top of what scrolls they begin. */
  readonly startMargin: number
  /** When the list was filled: then it begins anew. */
  readonly since: number
}

/**
 * Whoever has scrolled a list stays with the rows they see, whatever comes or goes above them. Who sees the first row also
 * sees what comes before it.
 */
export function useKeptPlace({ virtualizer, rows, startMargin, since }: Shown): void {
  const latest = useRef({ rows, since })
  useLayoutEffect(() => {
    const before = latest.current
    latest.current = { rows, since }
    const list = virtualizer.current
    if (!list || before.rows === rows || before.since !== since) return
    const { scrollOffset, viewportSize } = list
    const first = list.findItemIndex(scrollOffset)
    if (first === 0) return
    // A row that has changed itself is not found again: then the next one stays.
    for (let index = first; index <= list.findItemIndex(scrollOffset + viewportSize); index++) {
      const isSame = (row: unknown) => compareStructural(row, before.rows[index])
      if (isSame(rows[index])) return
      const from = Math.max(index - NEARBY, 0)
      const place = rows.slice(from, index + NEARBY).findIndex(isSame)
      if (place < 0) continue
      list.scrollToIndex(from + place, { offset: scrollOffset - startMargin - list.getItemOffset(index) })
      return
    }
  }, [virtualizer, rows, startMargin, since])
}
