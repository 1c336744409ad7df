import { QELBusEvent, type QELBusEventData } from './QELBusEvent'

/** Calls the receiver for events of the app's bus, until the function that it answers with is called. */
export function onBusEvent(onBusEventReceived: (event: QELBusEventData) => void): () => void {
  const listener = { onBusEventReceived }
  const bus = QELBusEvent.get()
  bus.listen(listener)
  return () => bus.dispose(listener)
}
