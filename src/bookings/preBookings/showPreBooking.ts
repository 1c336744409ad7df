import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/toast'
import { getPreBooking } from './getPreBooking'
import type { PreBookingBean } from './PreBookingBean'

/** Opens the page of a pre-booking, unless it is gone. */
export async function showPreBooking({ preBookingId }: Pick<PreBookingBean, 'preBookingId'>): Promise<void> {
  if (await getPreBooking(preBookingId)) QELNavigator.push('PreBookingDetail', { preBookingId })
  else toast('Pre-booking not found')
}
