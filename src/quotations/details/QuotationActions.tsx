import { QuotationStatus } from '../../model/QuotationStatus'
import { QELNavigator, type Route } from '../../qel/ui/QELNavigator'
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
  const page = QELNavigator.top()
  if (await QELNavigator.pushForResult('NewQuotation', { quotation })) QELNavigator.close(page)
}

async function resubmit(quotation: QuotationBean): Promise<void> {
  const page = QELNavigator.top()
  const isSure = await askAppConfirmCancelDialog({
    message: 'Resubmit this quotation?',
    rightButton: 'Resubmit',
    leftButton: 'Cancel',
  })
  if (!isSure) return
  const result = await whileLoading(() => submitQuotation(quotation, true))
  if (result.success) leave(page, 'Quotation resubmitted')
  else toastRefusal(result)
}

async function approve(quotation: QuotationBean): Promise<void> {
  const page = QELNavigator.top()
  const { success } = await whileLoading(() => approveQuotation(quotation))
  if (success) leave(page, 'Quotation approved')
  else toast('Failed to approve quotation')
}

async function reject(quotation: QuotationBean): Promise<void> {
  const page = QELNavigator.top()
  let hasFailed = false
  await showRejectQuotationDialog(async (reason) => {
    const isTaken = hasFailed && (await whileLoading(() => isRejected(quotation, reason)))
    const isDone = isTaken || (await whileLoading(() => rejectQuotation(quotation, reason))).success
    if (isDone) leave(page, 'Quotation rejected')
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

function leave(page: Route | undefined, message: string): void {
  showBlueAlertDialog(message, () => QELNavigator.close(page))
}
