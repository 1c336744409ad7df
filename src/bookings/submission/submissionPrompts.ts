import { UserService } from '../../api/UserService'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'

/** The booking form carries the adviser's own signature. Who has none yet draws it now; false when it is missing still. */
export async function hasOwnSignature(): Promise<boolean> {
  const result = await whileLoading(UserService.checkSignature)
  if (!result.success) {
    toastRefusal(result)
    return false
  }
  if (result.data?.exist) return true
  const isAdding = await askAppConfirmCancelDialog({
    title: 'Signature',
    message: 'Dear TULM user, you are required to provide a signature before proceed.',
    rightButton: 'Add Signature',
    leftButton: 'Cancel',
  })
  return isAdding && (await QELNavigator.pushForResult('AddUpdateSignature')) === true
}

/** Asks once, whatever the number of cars. */
export function askToSubmit({ vehicles }: BookingBean): Promise<boolean> {
  const hasFees = vehicles.every(({ vehiclePricing }) => vehiclePricing.hasBookingFee)
  return askAppConfirmCancelDialog({
    title: 'Booking',
    message: hasFees
      ? 'Do you want to submit this booking?'
      : 'Are you sure to submit this booking with RM0 Booking Fees?',
    rightButton: 'Submit',
    leftButton: 'Close',
  })
}
