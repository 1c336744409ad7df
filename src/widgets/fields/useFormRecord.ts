import { useContext, useEffectEvent, useLayoutEffect, useState } from 'react'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import { useHeldPage } from '../../qel/ui/useHeldPage'
import { useIsLeft } from '../../qel/ui/useIsLeft'
import { toastRefusal } from '../dialogs/ViewBloc'

/**
 * What a form edits: a new record at once, a stored one as soon as it is read. When that is gone meanwhile, the screen
 * closes and says so.
 */
export function useFormRecord<T extends object>(
  read: () => Promise<DataResult<T>>,
  makeNew: (() => T) | null = null,
): T | null {
  const [record, setRecord] = useState<T | null>(makeNew)
  const isLeft = useIsLeft()
  const screen = useContext(ScreenContext)
  const open = useEffectEvent(async () => {
    if (record) return
    const result = await read().catch((error) => failed(errorText(error)))
    if (isLeft()) return
    if (result.data) return setRecord(result.data)
    QELNavigator.close(screen)
    toastRefusal(result)
  })
  useLayoutEffect(() => {
    open()
  }, [])
  useHeldPage(record === null, 400) // a booking takes longer to read than what pages show
  return record
}
