import { useEffect, useEffectEvent } from 'react'
import { onBusEvent } from '../core/onBusEvent'
import type { QELBusEventData } from '../core/QELBusEvent'

/** Calls the listener for events of the app's bus as long as the component is shown. */
export function useBusEvent(listener: (event: QELBusEventData) => void): void {
  const hear = useEffectEvent(listener)
  useEffect(() => onBusEvent((event) => hear(event)), [])
}
