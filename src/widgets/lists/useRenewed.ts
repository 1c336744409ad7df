import { useRef, useState } from 'react'
import type { BusCode } from '../../qel/core/QELBusEvent'
import { useBusEvent } from '../../qel/ui/useBusEvent'

/**
 * What a page shows of something that only the server has: as it was when the page opened, and loaded again whenever the
 * bus tells of a change. What is not found then stays as it was.
 */
export function useRenewed<T>(opened: T, news: BusCode, load: () => Promise<T | null>): T {
  const [shown, show] = useState(opened)
  const newestLoad = useRef(0)
  useBusEvent(async ({ code }) => {
    if (code !== news) return
    const own = ++newestLoad.current
    const found = await load()
    if (found && own === newestLoad.current) show(found)
  })
  return shown
}
