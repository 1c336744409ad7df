import { SyncServiceDB } from '../../db/SyncServiceDB'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import type { BookingBean } from '../BookingBean'
import { noteStates, removeDraft } from '../drafts/drafts'

type Version = 'DRAFT' | 'BOOKING'

/**
 * With what the user goes on. Corrections that were kept are not passed over; but who sees what others have changed since may
 * rather want that. Null when the user wants neither.
 */
export async function chooseVersion(booking: BookingBean): Promise<Version | null> {
  const draft = await SyncServiceDB.getDraftBookingById(booking.bookingId)
  if (!draft) return 'BOOKING'
  const isOutdated = booking.knownStates?.every((state) => !draft.knownStates?.includes(state))
  if (!isOutdated) return 'DRAFT'
  const question = showAppConfirmCancelDialog({
    title: 'Draft',
    message: 'This booking was changed after your draft of it was made.',
    leftButton: 'Remove Draft',
    rightButton: 'Open Draft',
    hasCross: true,
    onLeftTap: async () => {
      await removeDraft(booking)
      question.close('BOOKING')
    },
    onRightTap: async () => {
      await noteStates(booking) // so that it is not told again when the draft is sent
      question.close('DRAFT')
    },
  })
  return ((await question.closed) as Version | undefined) ?? null
}
