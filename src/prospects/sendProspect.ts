import { hasContact } from '../contacts/detail/hasContact'
import { type DataResult, failed } from '../qel/core/DataResult'
import { errorText } from '../qel/core/logQEL'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { changeOnServer } from '../sync/changeOnServer'
import { showBlueAlertDialog } from '../widgets/dialogs/BlueAlertDialog'
import { toast } from '../widgets/dialogs/toast'
import { toastRefusal, whileLoading } from '../widgets/dialogs/ViewBloc'

/** A contact on its form. */
export interface ProspectBean {
  /** The contact's id, also of one that is yet to be made. */
  readonly uuid: string
  /** Whether the contact is stored already. */
  readonly isEdit: boolean
}

/** Saves the contact of the form in front. The page of a new one takes the form's place; that of others lies below it. */
export async function sendProspect(
  { uuid: leadId, isEdit }: ProspectBean,
  save: () => Promise<DataResult<unknown>>,
): Promise<void> {
  const form = QELNavigator.top()
  const { result, hasPage } = await whileLoading(async () => {
    const saved = save().catch((error) => failed(errorText(error)))
    const result = await changeOnServer('CONTACTS', saved)
    return { result, hasPage: result.success && (await hasContact(leadId)) }
  })
  if (!result.success) return toastRefusal(result)
  showBlueAlertDialog(isEdit ? 'Contact updated!' : 'Contact saved!', () => {
    // Who was signed out meanwhile is not led past the sign-in.
    if (QELNavigator.top() !== form) return
    if (hasPage && !isEdit) return QELNavigator.popAndPush('ContactDetail', { leadId })
    QELNavigator.pop()
    if (!hasPage) toast('The contact is saved. This phone cannot show it yet.')
  })
}
