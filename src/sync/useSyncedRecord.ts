import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { errorText, logQEL } from '../qel/core/logQEL'
import { onlyNewest } from '../qel/core/onlyNewest'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { useComingBack } from '../qel/ui/useComingBack'
import { useHeldPage } from '../qel/ui/useHeldPage'
import { useSynced } from './useSynced'

interface Source<T> {
  /** What the record is read from. */
  readonly tables: readonly AnyTable[]
  /** Reads it from the device, and asks no server. */
  readonly read: () => Promise<T | null>
  /** Brings the tables up to date. */
  readonly synchronise: () => Promise<unknown>
}

/**
 * What a page shows of the device's tables: the page comes in with it, the server is asked behind it, and it is read again when
 * the rows have changed. Null until it is read; a record that is gone meanwhile stays as it was.
 */
export function useSyncedRecord<T>({ tables, read, synchronise }: Source<T>): T | null {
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
  useSynced(tables, readAgain)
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
