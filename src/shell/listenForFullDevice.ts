import { onBusEvent } from '../qel/core/onBusEvent'
import { DEVICE_FULL } from '../qel/database/QELDatabase'
import { toast } from '../widgets/dialogs/toast'

/** Every synchronisation finds it once more: so long nobody is told again. */
const QUIET = 60_000

let quietUntil = 0

export function listenForFullDevice(): void {
  onBusEvent(({ code }) => {
    if (code !== 'Device Full' || Date.now() < quietUntil) return
    quietUntil = Date.now() + QUIET
    toast(DEVICE_FULL)
  })
}
