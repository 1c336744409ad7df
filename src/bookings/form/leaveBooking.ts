import type { BookingFlowStep } from '../../model/BookingFlowStep'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { toast } from '../../widgets/dialogs/toast'
import type { BookingBean } from '../BookingBean'
import type { DraftKeeper } from '../drafts/DraftKeeper'
import { saveBookingToDraft } from '../drafts/drafts'

export const DRAFT_QUESTION = {
  message: 'Would you like to save this booking to draft?',
  rightButton: 'Save Draft',
  hasCross: true,
} as const

type Keeper = Pick<DraftKeeper, 'former' | 'discard' | 'remove'>

/** Asks what becomes of the booking. Nothing but "Discard" gives it up: the cross and the back key lead back into the form. */
export function leaveBooking(booking: BookingBean, step: BookingFlowStep, keeper: Keeper): void {
  const form = QELNavigator.top()
  const giveUp = (how: 'discard' | 'remove') => async () => {
    await keeper[how]()
    QELNavigator.close(form)
  }
  // One that came without a word could not be got rid of otherwise.
  const askForDraft = () => {
    showAppConfirmCancelDialog({
      title: 'Draft',
      message: 'There is a draft of this booking from before. Do you want to keep it as it was?',
      leftButton: 'Remove Draft',
      rightButton: 'Keep Draft',
      hasCross: true,
      onLeftTap: giveUp('remove'),
      onRightTap: giveUp('discard'),
    })
  }
  const question = showAppConfirmCancelDialog({
    ...DRAFT_QUESTION,
    title: 'Save as Draft',
    leftButton: 'Discard',
    onRightTap: () => leaveAsDraft(booking, step),
    onLeftTap: keeper.former ? () => question.dismiss(askForDraft) : giveUp('discard'),
  })
}

/** Closes the form once the draft is written. */
export async function leaveAsDraft(booking: BookingBean, step: BookingFlowStep): Promise<void> {
  const form = QELNavigator.top()
  if (!(await saveBookingToDraft(booking, step))) return toast('The draft could not be saved. Please try again.')
  QELNavigator.close(form)
}
