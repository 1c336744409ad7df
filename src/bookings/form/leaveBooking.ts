import type { BookingFlowStep } from '../../model/BookingFlowStep'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { toast } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import type { DraftKeeper } from '../drafts/DraftKeeper'
import { saveBookingToDraft } from '../drafts/drafts'

export const DRAFT_QUESTION = {
  message: 'Would you like to save this booking to draft?',
  rightButton: 'Save Draft',
} as const

/** Asks what becomes of the booking. Nothing but a tap on "Discard" gives it up: the back key leads back into the form. */
export function leaveBooking(booking: BookingBean, step: BookingFlowStep, keeper: Pick<DraftKeeper, 'discard'>): void {
  const form = QELNavigator.top()
  showAppConfirmCancelDialog({
    ...DRAFT_QUESTION,
    title: 'Save as Draft',
    leftButton: 'Discard',
    onRightTap: () => leaveAsDraft(booking, step),
    onLeftTap: async () => {
      await keeper.discard()
      QELNavigator.close(form)
    },
  })
}

/** Closes the form once the draft is written. */
export async function leaveAsDraft(booking: BookingBean, step: BookingFlowStep): Promise<void> {
  const form = QELNavigator.top()
  if (!(await saveBookingToDraft(booking, step))) return toast('The draft could not be saved. Please try again.')
  QELNavigator.close(form)
}
