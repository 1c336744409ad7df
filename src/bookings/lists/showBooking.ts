import { BookingStatus } from '../../model/BookingStatus'
import { type DataResult, succeeded } from '../../qel/core/DataResult'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { toast } from '../../widgets/dialogs/toast'
import { toastRefusal } from '../../widgets/dialogs/ViewBloc'
import { getBookingRows } from '../bookingRows'
import { showPreBooking } from '../preBookings/showPreBooking'
import type { ListedBooking } from './ListedBooking'

type Shown = Pick<ListedBooking, 'bookingId' | 'fleetId' | 'bookingType' | 'bookingStatus'>

/** Opens what a row stands for: a draft in its form, all else on its page. */
export async function showBooking({ bookingId, fleetId, bookingType, bookingStatus }: Shown): Promise<void> {
  const isFleet = bookingType === 'FLEET'
  if (bookingStatus === BookingStatus.DRAFT) {
    QELNavigator.push(isFleet ? 'NewFleetBooking' : 'NewNormalBooking', { draftId: bookingId })
  } else if (bookingStatus === BookingStatus.PRE_BOOKING) {
    await showPreBooking({ preBookingId: bookingId })
  } else {
    await showSubmittedBooking(isFleet && fleetId ? { fleetId } : { bookingId })
  }
}

/** Opens the page of a booking, unless it is gone. Who has asked the server for it says how that went. */
export async function showSubmittedBooking(
  booking: Screens['SubmittedBooking'],
  news: DataResult = succeeded(),
): Promise<void> {
  const isFleet = 'fleetId' in booking
  const rows = await getBookingRows(isFleet ? booking.fleetId : booking.bookingId, isFleet)
  if (rows.length === 0) return news.success ? toast('Booking not found') : toastRefusal(news)
  await QELNavigator.pushOnce('SubmittedBooking', booking)
}
