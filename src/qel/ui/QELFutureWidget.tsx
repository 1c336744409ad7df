import { type ReactNode, useEffect, useState } from 'react'

export type FutureState = 'LOADING' | 'SUCCESS' | 'FAILED'

interface Seen<T> {
  readonly state: FutureState
  readonly data: T | null
}

const LOADING = { state: 'LOADING', data: null } as const

const messages: Record<FutureState, string> = {
  LOADING: 'Loading data',
  SUCCESS: 'Data obtained',
  FAILED: 'Failed to obtain data',
}

interface QELFutureWidgetProps<T> {
  /** In place of it another one can be given; what the last one brought shows until that has ended. */
  readonly future: Promise<T>
  readonly children: (state: FutureState, data: T | null, message: string) => ReactNode
}

/** Shows a task as it goes on: loading, then its data or its failure. A task that ends without data is still loading. */
export function QELFutureWidget<T>({ future, children }: QELFutureWidgetProps<T>) {
  const [{ state, data }, setSeen] = useState<Seen<T>>(LOADING)
  useEffect(() => {
    let newest = true
    const show = (seen: Seen<T>) => newest && setSeen(seen)
    future.then(
      (data) => show(data == null ? LOADING : { state: 'SUCCESS', data }),
      () => show({ state: 'FAILED', data: null }),
    )
    return () => {
      newest = false
    }
  }, [future])
  return children(state, data, messages[state])
}
