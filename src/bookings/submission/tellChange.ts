import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { ScreenName } from '../../qel/ui/ScreenTable'
import { inSession } from '../../session/inSession'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import type { BookingBean } from '../BookingBean'
import { showBooking } from '../lists/showBooking'
import type { Change } from './findChange'

/**
 * Tells what others have made of a booking, and leads to its page, which shows that. From a form the user can send theirs
 * all the same: only then it answers true. Otherwise `leaveForm` keeps what was entered.
 */
export async function tellChange(change: Change, leaveForm?: () => Promise<unknown>): Promise<boolean> {
  const answer = leaveForm && !change.isFinal ? await askWhatToSend(change) : await tell(change)
  if (answer === 'LOOK') {
    await leaveForm?.()
    showWhatHolds(change.now)
  }
  return answer === 'SEND'
}

/** The cross and the back key lead back into the form. */
function askWhatToSend({ reason }: Change): Promise<unknown> {
  const question = showAppConfirmCancelDialog({
    title: 'Booking Changed',
    message: `${reason} Do you want to look at it first, and keep yours as a draft?`,
    leftButton: 'Send Mine',
    rightButton: 'Look First',
    hasCross: true,
    onLeftTap: () => question.close('SEND'),
    onRightTap: () => question.close('LOOK'),
  })
  return question.closed
}

async function tell({ reason, isFinal }: Change): Promise<'LOOK'> {
  const message = isFinal ? reason : `${reason} Please look at it again.`
  const notice = showAppConfirmCancelDialog({ title: 'Nothing Was Sent', message, rightButton: 'OK' })
  await inSession(() => notice.closed)
  return 'LOOK'
}

const PAGES: readonly (ScreenName | undefined)[] = ['SubmittedBooking', 'PreBookingDetail']

/** The page may be open already, and then follows by itself. One of a booking that the user has no more closes. */
function showWhatHolds(booking: BookingBean | null): void {
  const isOpen = PAGES.includes(QELNavigator.top()?.name)
  if (booking && !isOpen) showBooking(booking) // ends only with the page
  if (!booking && isOpen) QELNavigator.pop()
}
