import { splitByComma } from '../../qel/core/QELStringUtil'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import type { BookingBean } from '../BookingBean'

/** Asks the manager twice: the customer counts on the date. */
export async function askForApproval(booking: BookingBean): Promise<boolean> {
  const isApproved = await askAppConfirmCancelDialog({
    message: 'Approve this booking?',
    leftButton: 'Cancel',
    rightButton: 'APPROVE',
    closesOnTap: true,
  })
  return (
    isApproved &&
    askAppConfirmCancelDialog({
      title: 'Please confirm on the Estimated Delivery Date before approval?',
      message: `EDD: ${deliveryDatesOf(booking)}`,
      leftButton: 'Cancel',
      rightButton: 'Confirm',
      closesOnTap: true,
    })
  )
}

/** Of a fleet, each date once. */
export function deliveryDatesOf(booking: BookingBean): string {
  const cars = booking.isFleet ? booking.fleetVehicles : [booking]
  const dates = cars.map(
    ({ estimatedDeliveryMonth: month, estimatedDeliveryDay: day }) =>
      splitByComma([month?.title, day?.title], ', ') || 'No estimated delivery',
  )
  return [...new Set(dates)].join('; ')
}
