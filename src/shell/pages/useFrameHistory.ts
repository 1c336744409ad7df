import { useState } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { useGoingBack } from '../../qel/ui/useGoingBack'

/** The pages that the user has gone back from. They still lie ahead in the history. */
let ahead = 0

/**
 * Leads the user back from page to page within a frame before the screen closes. What a foreign page does cannot be
 * seen, but it shares the history with the app: each further page makes it longer. The returned function is to hear
 * of every page that has loaded.
 */
export function useFrameHistory(): () => void {
  const [frame] = useState(() => ({ start: history.length - ahead, depth: 0, isExpected: true }))

  useGoingBack(() => {
    // A page that is still loading counts as well, where it has made the history longer.
    frame.depth = Math.max(frame.depth, history.length - frame.start - ahead)
    if (frame.depth === 0) return QELNavigator.pop()
    frame.depth--
    frame.isExpected = true
    ahead++
    history.back()
  })

  return () => {
    if (!frame.isExpected) {
      frame.depth = history.length - frame.start
      ahead = 0
    }
    frame.isExpected = false
  }
}
