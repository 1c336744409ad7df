import { QuotationStatus } from '../../model/QuotationStatus'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { isSA } from '../../user/UserBloc'
import { AppBottomBar } from '../../widgets/bars/AppBottomBar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../../widgets/buttons/AppWhiteBackgroundRedTextButton'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { carryOut, toast, toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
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

const edit = (quotation: QuotationBean) => finishScreen(() => QELNavigator.pushForResult('NewQuotation', { quotation }))

async function resubmit(quotation: QuotationBean): Promise<void> {
  const isSure = await askAppConfirmCancelDialog({
    message: 'Resubmit this quotation?',
    rightButton: 'Resubmit',
    leftButton: 'Cancel',
  })
  if (!isSure) return
  await finishScreen(() => carryOut(() => submitQuotation(quotation, true), toastRefusal), 'Quotation resubmitted')
}

async function approve(quotation: QuotationBean): Promise<void> {
  const refuse = () => toast('Failed to approve quotation')
  await finishScreen(() => carryOut(() => approveQuotation(quotation), refuse), 'Quotation approved')
}

async function reject(quotation: QuotationBean): Promise<void> {
  let hasFailed = false
  const tryWith = async (reason: string) => {
    const isTaken = hasFailed && (await whileLoading(() => isRejected(quotation, reason)))
    const isDone = isTaken || (await whileLoading(() => rejectQuotation(quotation, reason))).success
    if (!isDone) toast('Failed to reject quotation')
    hasFailed = !isDone
    return isDone
  }
  await showRejectQuotationDialog((reason) => finishScreen(() => tryWith(reason), 'Quotation rejected'))
}

/** Whether the server has taken a try whose answer was lost. */
async function isRejected(quotation: QuotationBean, reason: string): Promise<boolean> {
  const now = await getQuotationAnew(quotation)
  return now?.status === QuotationStatus.REJECTED && now.rejectReason === reason
}
