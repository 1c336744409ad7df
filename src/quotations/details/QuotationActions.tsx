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
import { getQuotationAnew } from '../getQuotation'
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
  let hasFailed = false
  await showRejectQuotationDialog(async (reason) => {
    const isDone = await whileLoading(
      async () =>
        (hasFailed && (await isRejected(quotation, reason))) || (await rejectQuotation(quotation, reason)).success,
    )
    if (isDone) leaveWith('Quotation rejected')
    else toast('Failed to reject quotation')
    hasFailed = !isDone
    return isDone
  })
}

/** Whether the server has taken a try whose answer was lost. */
async function isRejected(quotation: QuotationBean, reason: string): Promise<boolean> {
  const now = await getQuotationAnew(quotation)
  return now?.status === QuotationStatus.REJECTED && now.rejectReason === reason
}

function leaveWith(message: string): void {
  showBlueAlertDialog(message, () => QELNavigator.pop())
}
