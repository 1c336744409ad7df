import { QuotationStatus } from '../../model/QuotationStatus'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { isSA } from '../../user/UserBloc'
import { AppBottomBar } from '../../widgets/bars/AppBottomBar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../../widgets/buttons/AppWhiteBackgroundRedTextButton'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toast, toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import { approveQuotation, rejectQuotation, submitQuotation } from '../changeQuotation'
import type { QuotationBean } from '../QuotationBean'
import { showRejectQuotationDialog } from './showRejectQuotationDialog'

/** An adviser works on what was rejected, everybody else decides on what waits. What is done closes the page. */
export function QuotationActions({ quotation }: { quotation: QuotationBean }) {
  const { status } = quotation
  if (isSA() && status === QuotationStatus.REJECTED) {
    return (
      <AppBottomBar>
        <AppWhiteBackgroundRedTextButton onPress={() => edit(quotation)}>Edit</AppWhiteBackgroundRedTextButton>
        <AppRedButton onPress={() => resubmit(quotation)}>Resubmit</AppRedButton>
      </AppBottomBar>
    )
  }
  if (!isSA() && status === QuotationStatus.PENDING) {
    return (
      <AppBottomBar>
        <AppWhiteBackgroundRedTextButton onPress={() => reject(quotation)}>Reject</AppWhiteBackgroundRedTextButton>
        <AppRedButton onPress={() => approve(quotation)}>Approve</AppRedButton>
      </AppBottomBar>
    )
  }
  return null
}

async function edit(quotation: QuotationBean): Promise<void> {
  if (await QELNavigator.pushForResult('NewQuotation', { quotation })) QELNavigator.pop()
}

async function resubmit(quotation: QuotationBean): Promise<void> {
  const isSure = await askAppConfirmCancelDialog({
    message: 'Resubmit this quotation?',
    rightButton: 'Resubmit',
    leftButton: 'Cancel',
  })
  if (!isSure) return
  const result = await whileLoading(() => submitQuotation(quotation, true))
  if (result.success) leaveWith('Quotation resubmitted')
  else toastRefusal(result)
}

async function approve(quotation: QuotationBean): Promise<void> {
  const { success } = await whileLoading(() => approveQuotation(quotation))
  if (success) leaveWith('Quotation approved')
  else toast('Failed to approve quotation')
}

async function reject(quotation: QuotationBean): Promise<void> {
  await showRejectQuotationDialog(async (reason) => {
    const { success } = await whileLoading(() => rejectQuotation(quotation, reason))
    if (success) leaveWith('Quotation rejected')
    else toast('Failed to reject quotation')
    return success
  })
}

function leaveWith(message: string): void {
  showBlueAlertDialog(message, () => QELNavigator.pop())
}
