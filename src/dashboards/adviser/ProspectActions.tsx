import { BellPlus, CalendarPlus, Ellipsis, Notebook } from 'lucide-react'
import { contactActions } from '../../contacts/contactActions'
import { AppAction, AppActionBar, AppActionSign } from '../../widgets/cards/AppActionBar'

interface ProspectActionsProps {
  readonly contact: Parameters<typeof contactActions>[0]
  readonly onAddAppointment: () => unknown
}

/** What a manager can do with an adviser's prospect. */
export function ProspectActions({ contact, onAddAppointment }: ProspectActionsProps) {
  return (
    <AppActionBar>
      <AppAction icon={CalendarPlus} name="Add appointment" onPress={onAddAppointment} />
      <AppAction icon={Notebook} name="Add booking" onPress={contactActions(contact).onAddBooking} />
      <AppActionSign icon={BellPlus} />
      <AppActionSign icon={Ellipsis} />
    </AppActionBar>
  )
}
