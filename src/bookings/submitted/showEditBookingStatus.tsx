import { Check } from 'lucide-react'
import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { BookingStatus } from '../../model/BookingStatus'
import { QELButton } from '../../qel/ui/QELButton'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import layout from '../../widgets/layout.module.css'
import type { BookingBean } from '../BookingBean'
import { approveBooking } from './decideOnBooking'
import styles from './showEditBookingStatus.module.css'
import { showRejectBookingDialog, type TypedReason } from './showRejectBookingDialog'

interface Decision {
  isApproved: boolean
}

/** Lets a manager think better of a decision. The dialog stays until the server has the other one. */
export async function showEditBookingStatus(booking: BookingBean, typed: TypedReason): Promise<void> {
  const isApproved = booking.bookingStatus !== BookingStatus.TULM_SM_REJECTED
  const decision: Decision = observable({ isApproved })
  const save = () => {
    if (decision.isApproved === isApproved) return true
    return decision.isApproved ? approveBooking(booking) : showRejectBookingDialog(booking, typed)
  }
  await showAppConfirmCancelDialog({
    title: 'Select an action:',
    message: <Choices decision={decision} />,
    leftButton: 'Cancel',
    rightButton: 'Save',
    closesOnTap: true,
    onRightTap: save,
  }).closed
}

const Choices = observer(function Choices({ decision }: { decision: Decision }) {
  const choice = (text: string, isApproved: boolean) => {
    const isChosen = decision.isApproved === isApproved
    const choose = () => {
      decision.isApproved = isApproved
    }
    return (
      <QELButton className={styles.choice} aria-pressed={isChosen} onPress={choose}>
        {text}
        {isChosen && <Check size={20} />}
      </QELButton>
    )
  }
  return (
    <div className={layout.dividedColumn}>
      {choice('Mark as Approved', true)}
      {choice('Mark as Rejected', false)}
    </div>
  )
})
