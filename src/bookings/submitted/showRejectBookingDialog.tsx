import { observable } from 'mobx'
import { hasSession } from '../../session/AuthenticationBloc'
import { getQuickProfile } from '../../user/UserBloc'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { keepTyped } from '../../widgets/dialogs/keepTyped'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { bind } from '../../widgets/fields/bind'
import type { BookingBean } from '../BookingBean'
import { rejectBooking } from './decideOnBooking'

interface Typed {
  readonly userId: string | null
  readonly bookingId: string
  readonly reason: string | null
}

/**
 * What was typed for a booking that turned out to be changed, or when the session ended. It is there again once the manager
 * has looked at that, or has signed in.
 */
let typedBefore: Typed | null = null

/** Asks why a booking is rejected, and rejects it. True once that is done: until then the dialog stays for another try. */
export async function showRejectBookingDialog(booking: BookingBean): Promise<boolean> {
  const { bookingId } = booking
  const userId = getQuickProfile()?.userId ?? null
  const isTyped = typedBefore?.userId === userId && typedBefore?.bookingId === bookingId
  const typed = observable({ reason: isTyped ? (typedBefore?.reason ?? null) : null })
  const check = new AppFormCheck()
  const dialog = showAppConfirmCancelDialog({
    title: 'Reject Booking',
    message: (
      <AppForm check={check}>
        <AppCustomInputField
          label="Reason"
          mandatory
          missingMessage="Please enter a reason."
          isTextArea
          autoFocus
          {...bind(typed, 'reason')}
        />
      </AppForm>
    ),
    leftButton: 'Cancel',
    rightButton: 'Reject',
    closesOnTap: true,
    onRightTap: async () => {
      if (!check.validate()) return false
      const reason = typed.reason ?? ''
      const outcome = await rejectBooking(booking, reason)
      if (outcome === 'FAILED') return false
      typedBefore = outcome === 'CHANGED' ? { userId, bookingId, reason } : null
      dialog.close(true)
    },
  })
  keepTyped(typed, dialog)
  const isRejected = (await dialog.closed) === true
  if (!hasSession()) typedBefore = { userId, bookingId, reason: typed.reason }
  return isRejected
}
