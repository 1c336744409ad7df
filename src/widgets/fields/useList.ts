import { autorun } from 'mobx'
import { useEffect, useRef, useState } from 'react'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { onlyNewest } from '../../qel/core/onlyNewest'

/**
 * The entries of a pick-list, or how to get them. What a loader reads of a bean before its first `await` is watched:
 * `() => getVariants(vehicle.model)` loads anew with every other model.
 */
export type List<T> = readonly T[] | (() => readonly T[] | Promise<readonly T[]>)

/** The entries; null while they are on their way, and when they could not be loaded. */
export function useList<T>(list: List<T>): readonly T[] | null {
  const load = useRef(list)
  const [loaded, setLoaded] = useState<readonly T[] | null>(null)

  useEffect(() => {
    load.current = list
  })

  useEffect(() => {
    const startLoad = onlyNewest()
    return autorun(async () => {
      const isNewest = startLoad()
      setLoaded(null)
      try {
        const entries = typeof load.current === 'function' ? await load.current() : []
        if (isNewest()) setLoaded(entries)
      } catch (error) {
        logQEL('useList', `Failed to load a pick-list with error : ${errorText(error)}`)
      }
    })
  }, [])

  return typeof list === 'function' ? loaded : list
}
