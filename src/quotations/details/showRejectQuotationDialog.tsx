import { observable } from 'mobx'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { AppInputTextArea } from '../../widgets/fields/AppInputTextArea'
import { bind } from '../../widgets/fields/bind'

/** Asks why a quotation is rejected; null when the user gave up or typed nothing. */
export async function showRejectQuotationDialog(): Promise<string | null> {
  const typed = observable({ remark: null as string | null })
  const dialog = showAppConfirmCancelDialog({
    title: 'Remark',
    message: <AppInputTextArea label="Remark" autoFocus {...bind(typed, 'remark')} />,
    leftButton: 'Cancel',
    rightButton: 'Reject',
    onRightTap: () => dialog.close(typed.remark),
  })
  return (await dialog.closed) as string | null
}
