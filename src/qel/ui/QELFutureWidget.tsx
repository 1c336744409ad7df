import { type ReactNode, useEffect, useState } from 'react'

export type FutureState = 'LOADING' | 'SUCCESS' | 'FAILED'

interface Seen<T> {
  readonly future: Promise<T>
  readonly state: FutureState
  readonly data: T | null
}

const messages: Record<FutureState, string> = {
  LOADING: 'Loading data',
  SUCCESS: 'Data obtained',
  FAILED: 'Failed to obtain data',
}

interface QELFutureWidgetProps<T> {
  readonly future: Promise<T>
  readonly children: (state: FutureState, data: T | null, message: string) => ReactNode
}

/** Shows a task as it goes on: loading, then its data or its failure. */
export function QELFutureWidget<T>({ future, children }: QELFutureWidgetProps<T>) {
  const [seen, setSeen] = useState<Seen<T> | null>(null)
  useEffect(() => {
    let shown = true
    const show = (state: FutureState, data: T | null) => shown && setSeen({ future, state, data })
    future.then(
      (data) => show('SUCCESS', data),
      () => show('FAILED', null),
    )
    return () => {
      shown = false
    }
  }, [future])
  const { state, data } = seen?.future === future ? seen : { state: 'LOADING' as const, data: null }
  return children(state, data, messages[state])
}
