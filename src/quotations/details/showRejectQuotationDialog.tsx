import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { keepTyped } from '../../widgets/dialogs/keepTyped'
import { AppInputTextArea } from '../../widgets/fields/AppInputTextArea'
import { bind } from '../../widgets/fields/bind'

/** Asks why a quotation is rejected. Without a reason it is not; when `reject` fails, the dialog stays for another try. */
export function showRejectQuotationDialog(
  typed: { remark: string | null },
  reject: (reason: string) => Promise<boolean>,
): Promise<unknown> {
  const dialog = showAppConfirmCancelDialog({
    title: 'Remark',
    message: <AppInputTextArea label="Remark" autoFocus {...bind(typed, 'remark')} />,
    leftButton: 'Cancel',
    rightButton: 'Reject',
    onRightTap: () => !typed.remark || reject(typed.remark),
  })
  keepTyped(typed, dialog)
  return dialog.closed
}
