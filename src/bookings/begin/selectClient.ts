import { showContactListing } from '../../contacts/showContactListing'
import type { UserContactBean } from '../../contacts/UserContactBean'
import { toast } from '../../widgets/dialogs/toast'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { fillBookingWithClient } from './fillBookingWithClient'

/** Lets the user pick the contact who buys, and fills the booking with what is known of them. */
export async function selectClient(booking: BookingBean): Promise<UserContactBean | null> {
  const contact = await showContactListing()
  if (!contact) return null
  if (await whileLoading(() => fillBookingWithClient(booking, contact))) return contact
  toast('Contact not found')
  return null
}
