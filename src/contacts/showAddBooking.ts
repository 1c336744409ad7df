import { CarFront, Warehouse } from 'lucide-react'
import { showChoices } from '../widgets/pickers/showChoices'

type BookingForm = 'NewNormalBooking' | 'NewFleetBooking'

/** Asks what kind of booking to add. The caller opens its form, which takes the caller's own place. */
export function showAddBooking(): Promise<BookingForm | null> {
  return showChoices<BookingForm>('Select Action:', (close) => [
    { icon: CarFront, text: 'Normal Booking', onPress: () => close('NewNormalBooking') },
    { icon: Warehouse, text: 'Fleet Booking', onPress: () => close('NewFleetBooking') },
  ])
}
