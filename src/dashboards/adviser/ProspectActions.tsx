import { BellPlus, CalendarPlus, Ellipsis, Notebook } from 'lucide-react'
import { addBooking } from '../../contacts/contactActions'
import { AppAction, AppActionBar, AppActionSign } from '../../widgets/cards/AppActionBar'

interface ProspectActionsProps {
  readonly contact: { readonly id: string }
  readonly onAddAppointment: () => unknown
}

/** What a manager can do with an adviser's prospect. Who likes an electric car may buy another one. */
export function ProspectActions({ contact, onAddAppointment }: ProspectActionsProps) {
  return (
    <AppActionBar>
      <AppAction icon={CalendarPlus} name="Add appointment" onPress={onAddAppointment} />
      <AppAction icon={Notebook} name="Add booking" onPress={() => addBooking(contact.id)} />
      <AppActionSign icon={BellPlus} />
      <AppActionSign icon={Ellipsis} />
    </AppActionBar>
  )
}
