import { useEffect, useEffectEvent } from 'react'
import { QELBusEvent, type QELBusEventData } from '../core/QELBusEvent'

/** Calls the listener for events of the app's bus as long as the component is shown. */
export function useBusEvent(listener: (event: QELBusEventData) => void): void {
  const hear = useEffectEvent(listener)
  useEffect(() => {
    const receiver = { onBusEventReceived: (event: QELBusEventData) => hear(event) }
    const bus = QELBusEvent.get()
    bus.listen(receiver)
    return () => bus.dispose(receiver)
  }, [])
}
