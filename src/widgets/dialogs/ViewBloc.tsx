import { NO_ANSWER } from '../../api/AppWebService'
import { openWeb } from '../../device/Links'
import { platformName } from '../../device/platform'
import type { DataResult } from '../../qel/core/DataResult'
import { configField } from '../../qel/core/QELGlobalConfig'
import { contains } from '../../qel/core/QELStringUtil'
import { dialogStack, type QELDialog, showQELDialog } from '../../qel/ui/QELDialog'
import type { QELOverlayStyle } from '../../qel/ui/QELDisplayUtil'
import { hasSession } from '../../session/AuthenticationBloc'
import { inSession } from '../../session/inSession'
import { showAppConfirmCancelDialog } from './AppConfirmCancelDialog'
import { LoadingSpinnerDialog } from './LoadingSpinnerDialog'
import { toast } from './toast'

/** The status bar of nearly every screen. */
export const overlay: QELOverlayStyle = { color: 'var(--status-bar)' }

let lastWait: QELDialog | null = null

/** What is over sooner would only flash. */
const UNSEEN = 200

/** Covers the screen until the caller dismisses it. Waits in a row are one: the card does not go and come again. */
function showLoadingDialog(): QELDialog {
  const former = dialogStack.dialogs.find((dialog) => dialog === lastWait && dialog.closing)
  lastWait = showQELDialog(() => <LoadingSpinnerDialog />, {
    label: 'Loading',
    opacity: 0.3,
    dismissible: false,
    backKey: false,
    isSame: former?.hasCome,
    seenFrom: former?.options.seenFrom ?? performance.now() + UNSEEN,
    hidesOthers: true,
  })
  return lastWait
}

/**
 * Runs a task under the loading dialog, which closes however the task ends. When the session ends first, the caller goes no
 * further: see `inSession`.
 */
export async function whileLoading<T>(task: (session: AbortSignal) => Promise<T>): Promise<T> {
  const dialog = showLoadingDialog()
  try {
    return await inSession(task)
  } finally {
    dialog.dismiss()
  }
}

export function showCustomError(title: string, message: string): void {
  showAppConfirmCancelDialog({ title, message, rightButton: 'OK' })
}

/** Says why the server refused. That the session is over or the app outdated is told by the notices below. */
export function showRefusal(result: DataResult<unknown>): void {
  if (!hasNotice(result)) showCustomError('API Error', reasonOf(result))
}

/** The same in passing, where the user can simply tap again. */
export function toastRefusal(result: DataResult<unknown>): void {
  if (!hasNotice(result)) toast(reasonOf(result))
}

/** Runs a change under the loading dialog. False when it failed, which `refuse` tells. */
export async function carryOut(
  change: (session: AbortSignal) => Promise<DataResult<unknown>>,
  refuse: (result: DataResult<unknown>) => void,
): Promise<boolean> {
  const result = await whileLoading(change)
  if (!result.success) refuse(result)
  return result.success
}

/**
 * For what the server takes for another one, or refuses, when it is sent again: without an answer, the first may have arrived.
 * All else is told by `refuse`.
 */
export function showRefusalOfNew(
  what: string,
  result: DataResult<unknown>,
  refuse = showRefusal,
  outcome = 'have arrived all the same',
): void {
  if (result.code !== NO_ANSWER) refuse(result)
  else if (!hasNotice(result)) {
    showCustomError('No Answer', `The server has not answered. Your ${what} may ${outcome}.`)
  }
}

const reasonOf = ({ message }: DataResult<unknown>) => message || 'Please try again'

function hasNotice({ message }: DataResult<unknown>): boolean {
  return isBlocked() || contains(message, 'E0400') || (contains(message, 'E0010') && hasSession())
}

/** The notice that keeps the user from working on. One is enough, however many requests fail at once. */
let blocking: QELDialog | null = null

function isBlocked(): boolean {
  return blocking !== null && !blocking.closing
}

/** Tells that the session is over; `toLogin` signs out and opens the sign-in screen. */
export function showSessionExpired(toLogin: () => unknown): void {
  if (isBlocked()) return
  blocking = showAppConfirmCancelDialog({
    title: 'Session Expired',
    message: 'Your session has expired, please login again.',
    rightButton: 'Proceed to Login',
    dismissable: false,
    onRightTap: toLogin,
  })
}

/** Stays until the app is restarted: an outdated app can do nothing more. */
export function showVersionOutdated(): void {
  if (isBlocked()) return
  blocking = showAppConfirmCancelDialog({
    title: 'App Outdated',
    message:
      'A newer version of this app is available for download.\n\nWe recommend that you update to the latest version.',
    rightButton: 'Confirm',
    dismissable: false,
    onRightTap: async () => {
      const address = platformName === 'web' ? null : configField(`${platformName}_store_url`)
      if (address) await openWeb(address)
      return false
    },
  })
}
