import { onBusEvent } from '../qel/core/onBusEvent'
import { putInSafety } from '../qel/ui/putInSafety'
import type { QELDialog } from '../qel/ui/QELDialog'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { beginAnew } from '../sync/clearAllRecords'
import { getQuickProfile } from '../user/UserBloc'
import { showAppConfirmCancelDialog } from '../widgets/dialogs/AppConfirmCancelDialog'
import { toast } from '../widgets/dialogs/toast'
import { DAMAGED } from './damaged'

/** So long the user can look up what is still there before they are asked again. */
const QUIET = 60_000

let question: QELDialog | null = null
let quietUntil = 0

/** Who signs in cannot wait. */
export function askOfDamageAgain(): void {
  quietUntil = 0
}

async function beginAnewAtWork(): Promise<void> {
  const { success, message } = await beginAnew()
  if (!success) return toast(message ?? '')
  await putInSafety() // What is entered in an open form is not on the damaged file alone.
  if (getQuickProfile()) QELNavigator.popAllAndPush('Syncing')
}

/** Every list that opens, and every synchronisation, may find the damage once more. */
export function listenForDamage(): void {
  onBusEvent(({ code }) => {
    if (code !== 'Database Damaged' || Date.now() < quietUntil || (question && !question.closing)) return
    question = showAppConfirmCancelDialog({
      title: 'Damaged Data',
      message: DAMAGED,
      leftButton: 'Later',
      rightButton: 'Begin Anew',
      dismissable: false,
      onLeftTap: () => {
        quietUntil = Date.now() + QUIET
      },
      onRightTap: beginAnewAtWork,
    })
  })
}
