import { CarFront, Warehouse } from 'lucide-react'
import { showQELDialog } from '../qel/ui/QELDialog'
import { ChoiceCard } from '../widgets/ChoiceCard'

type BookingForm = 'NewNormalBooking' | 'NewFleetBooking'

const PROMPT = 'Select Action:'

/** Asks what kind of booking to add. The caller opens the form, which takes the caller's own place. */
export function showAddBooking(open: (form: BookingForm) => void): void {
  const dialog = showQELDialog(
    () => {
      const choose = (form: BookingForm) => () => {
        dialog.dismiss()
        open(form)
      }
      const choices = [
        { icon: CarFront, text: 'Normal Booking', onPress: choose('NewNormalBooking') },
        { icon: Warehouse, text: 'Fleet Booking', onPress: choose('NewFleetBooking') },
      ]
      return <ChoiceCard prompt={PROMPT} choices={choices} />
    },
    { label: PROMPT },
  )
}
