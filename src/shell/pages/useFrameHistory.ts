import { useEffect, useRef } from 'react'
import { coverFramePages, followFrame } from '../../device/History'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { useGoingBack } from '../../qel/ui/useGoingBack'

/** Leads the user back from page to page within a frame before the screen closes. */
export function useFrameHistory(): void {
  const hasLedOn = useRef<(() => boolean) | null>(null)
  useEffect(() => {
    const follow = followFrame()
    hasLedOn.current = follow
    return () => {
      if (follow()) coverFramePages()
    }
  }, [])
  useGoingBack(() => (hasLedOn.current?.() ? history.back() : QELNavigator.pop()))
}
