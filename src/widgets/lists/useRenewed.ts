import { useState } from 'react'
import { onlyNewest } from '../../qel/core/onlyNewest'
import type { BusCode, QELBusEventData } from '../../qel/core/QELBusEvent'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { useComingBack } from '../../qel/ui/useComingBack'

/**
 * What a page shows of something that only the server has: as it was when the page opened, and loaded again whenever the
 * bus tells of a change or the user comes back after a while. What is not found then stays as it was.
 */
export function useRenewed<T>(opened: T, code: BusCode, load: (news?: QELBusEventData) => Promise<T | null>): T {
  const [shown, show] = useState(opened)
  const [startLoad] = useState(onlyNewest)
  const renew = async (news?: QELBusEventData) => {
    const isNewest = startLoad()
    const found = await load(news)
    if (found && isNewest()) show(found)
  }
  useBusEvent((news) => {
    if (news.code === code) renew(news)
  })
  useComingBack(renew)
  return shown
}
