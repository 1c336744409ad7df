import { BookingStatus } from '../../model/BookingStatus'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { isSA, isSM } from '../../user/UserBloc'
import { AppBottomBar } from '../../widgets/bars/AppBottomBar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../../widgets/buttons/AppWhiteBackgroundRedTextButton'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import type { BookingBean } from '../BookingBean'
import { isBack } from '../bookingRows'
import { submitAndLeave } from '../submission/submitAndLeave'
import { askForApproval } from './askForApproval'
import { chooseVersion } from './chooseVersion'
import { approveBooking } from './decideOnBooking'
import { showRejectBookingDialog, type TypedReason } from './showRejectBookingDialog'

/** A manager decides on what waits. What came back is corrected and sent again, by the adviser or the manager. */
export function BookingActions({ booking, typed }: { booking: BookingBean; typed: TypedReason }) {
  const waits = [booking, ...booking.fleetVehicles].some(
    (each) => each.bookingStatus === BookingStatus.TULM_PENDING_APPROVAL,
  )
  if (isSM() && waits) {
    return (
      <AppBottomBar>
        <AppWhiteBackgroundRedTextButton onPress={() => showRejectBookingDialog(booking, typed)}>
          Reject
        </AppWhiteBackgroundRedTextButton>
        <AppRedButton onPress={() => approve(booking)}>APPROVE</AppRedButton>
      </AppBottomBar>
    )
  }
  if ((isSA() || isSM()) && isBack(booking)) {
    return (
      <AppBottomBar>
        <AppWhiteBackgroundRedTextButton onPress={() => edit(booking)}>Edit</AppWhiteBackgroundRedTextButton>
        <AppRedButton onPress={() => resubmit(booking)}>RESUBMIT</AppRedButton>
      </AppBottomBar>
    )
  }
  return null
}

async function approve(booking: BookingBean): Promise<void> {
  if (await askForApproval(booking)) await approveBooking(booking)
}

async function edit(booking: BookingBean): Promise<void> {
  if (await chooseVersion(booking)) await openForm(booking)
}

const openForm = ({ isFleet, bookingId, fleetId }: BookingBean) =>
  finishScreen(() =>
    isFleet && fleetId
      ? QELNavigator.pushForResult('NewFleetBooking', { fleetId })
      : QELNavigator.pushForResult('NewNormalBooking', { bookingId }),
  )

async function resubmit(booking: BookingBean): Promise<unknown> {
  const version = await chooseVersion(booking)
  if (!version) return
  if (version === 'DRAFT') return openForm(booking)
  const isSure = await askAppConfirmCancelDialog({
    message: 'Resubmit this booking?',
    rightButton: 'Resubmit',
    leftButton: 'Cancel',
  })
  if (isSure) await submitAndLeave(booking)
}
