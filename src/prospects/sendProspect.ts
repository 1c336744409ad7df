import { hasContact } from '../contacts/detail/hasContact'
import { type DataResult, failed } from '../qel/core/DataResult'
import { errorText } from '../qel/core/logQEL'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { showBlueAlertDialog } from '../widgets/dialogs/BlueAlertDialog'
import { toast, toastRefusal, whileLoading } from '../widgets/dialogs/ViewBloc'

/** Saves the contact of the form in front. The page of a new one takes the form's place; that of others lies below it. */
export async function sendProspect(save: () => Promise<DataResult<string>>, isNew: boolean): Promise<void> {
  const { result, newId } = await whileLoading(async () => {
    const result = await save().catch((error) => failed(errorText(error)))
    const newId = isNew && result.data !== null && (await hasContact(result.data)) ? result.data : null
    return { result, newId }
  })
  if (!result.success) return toastRefusal(result)
  QELBusEvent.get().send({ code: 'REFRESH_CONTACTS', source: 'ProspectForm', data: null })
  showBlueAlertDialog(isNew ? 'Contact saved!' : 'Contact updated!', () => {
    if (newId) return QELNavigator.popAndPush('ContactDetail', { leadId: newId })
    QELNavigator.pop()
    if (isNew) toast('Contact not found')
  })
}
