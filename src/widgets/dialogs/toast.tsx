import { delay } from '../../qel/core/QELCodeUtil'
import { showQELDialog } from '../../qel/ui/QELDialog'
import { AppSnackBar } from './AppSnackBar'
import { readingTime } from './readingTime'

/** The message that shows, and those that wait. */
const toasts: string[] = []
let hideShown = () => {}
let showAnew = () => {}
/** What a form lacks, as long as it shows. */
let fault: string | null = null

/** A short message at the bottom that goes by itself. Several are shown one after another. */
export function toast(message: string): void {
  if (toasts[0] === message) showAnew()
  else if (!toasts.includes(message) && toasts.push(message) === 1) showNextToast()
}

/**
 * Says what a form still lacks. It waits for nothing: another message that shows comes back after it. It makes room for the
 * next such message, and goes with the form.
 */
export function toastFault(message: string): void {
  if (message === fault) {
    showAnew()
    return
  }
  dropFault()
  hideShown()
  fault = message
  toasts.unshift(message)
  showNextToast()
}

export function dropFault(): void {
  if (fault !== null) endShown()
}

/** Ends all messages, also those that wait. */
export function dropToasts(): void {
  toasts.splice(1)
  endShown()
}

function showNextToast(): void {
  const [message] = toasts
  if (message === undefined) return
  const notice = showQELDialog(() => <AppSnackBar message={message} />, { alignment: 'bottom', modal: false })
  const time = readingTime(message)
  let callOff = delay(time, endShown)
  hideShown = () => {
    callOff()
    notice.dismiss()
  }
  showAnew = () => {
    callOff()
    callOff = delay(time, endShown)
  }
}

function endShown(): void {
  hideShown()
  if (toasts.shift() === fault) fault = null
  showNextToast()
}
