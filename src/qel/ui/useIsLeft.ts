import { useEffect, useRef } from 'react'

/** Tells what is still under way whether the component that began it is gone. */
export function useIsLeft(): () => boolean {
  const isLeft = useRef(false)
  useEffect(
    () => () => {
      isLeft.current = true
    },
    [],
  )
  return () => isLeft.current
}
