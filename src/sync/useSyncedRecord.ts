import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { errorText, logQEL } from '../qel/core/logQEL'
import { onlyNewest } from '../qel/core/onlyNewest'
import { useBusEvent } from '../qel/ui/useBusEvent'
import { useComingBack } from '../qel/ui/useComingBack'
import { useHeldPage } from '../qel/ui/useHeldPage'
import { SYNCED } from './announceRows'

interface Source<T> {
  /** Reads it from the device, and asks no server. */
  readonly read: () => Promise<T | null>
  /** Brings what it is read from up to date. */
  readonly synchronise: () => Promise<unknown>
}

/**
 * What a page shows of the device's tables: the page comes in with it, the server is asked behind it, and it is read again
 * whenever rows have come, whichever they are. Null until it is read; a record that is gone meanwhile stays as it was.
 */
export function useSyncedRecord<T>({ read, synchronise }: Source<T>): T | null {
  const [record, setRecord] = useState<T | null>(null)
  const [startRead] = useState(onlyNewest)
  const readAgain = async () => {
    const isNewest = startRead()
    try {
      const found = await read()
      if (found && isNewest()) setRecord(found)
    } catch (error) {
      logQEL('useSyncedRecord', `A record could not be read : ${errorText(error)}`)
    }
  }
  useBusEvent(({ code, data }) => {
    if (code === SYNCED && data.length) readAgain()
  })
  const open = async () => {
    await readAgain()
    await synchronise()
  }
  const openFirst = useEffectEvent(open)
  useLayoutEffect(() => {
    openFirst()
  }, [])
  useHeldPage(record === null)
  useComingBack(open)
  return record
}
