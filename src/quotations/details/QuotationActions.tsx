import { observable } from 'mobx'
import { useState } from 'react'
import { QuotationStatus } from '../../model/QuotationStatus'
import type { DataResult } from '../../qel/core/DataResult'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { isSA } from '../../user/UserBloc'
import { AppBottomBar } from '../../widgets/bars/AppBottomBar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../../widgets/buttons/AppWhiteBackgroundRedTextButton'
import { askAppConfirmCancelDialog, showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { toast } from '../../widgets/dialogs/toast'
import { carryOut } from '../../widgets/dialogs/ViewBloc'
import { approveQuotation, CHANGED, rejectQuotation } from '../decideOnQuotation'
import { offerOf } from '../offerOf'
import type { QuotationBean } from '../QuotationBean'
import { sendQuotation } from '../submitQuotation'
import { showRejectQuotationDialog } from './showRejectQuotationDialog'

/** An adviser works on what was rejected, everybody else decides on what waits. What is done closes the page. */
export function QuotationActions({ quotation }: { quotation: QuotationBean }) {
  // Stays while the manager looks at the quotation once more.
  const [typed] = useState(() => observable({ remark: null as string | null }))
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
        <AppWhiteBackgroundRedTextButton onPress={() => reject(quotation, typed)}>
          Reject
        </AppWhiteBackgroundRedTextButton>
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
  const todays = quotation.copy()
  const isSent = await finishScreen(() => sendQuotation(todays, true), 'Quotation resubmitted')
  // The adviser looks at the new price where it can be changed as well.
  if (!isSent && offerOf(todays) !== offerOf(quotation)) await edit(todays)
}

const approve = (quotation: QuotationBean) =>
  decide((session) => approveQuotation(quotation, session), 'Quotation approved', 'Failed to approve quotation')

const reject = (quotation: QuotationBean, typed: { remark: string | null }) =>
  showRejectQuotationDialog(typed, (reason) =>
    decide(
      (session) => rejectQuotation(quotation, reason, session),
      'Quotation rejected',
      'Failed to reject quotation',
    ),
  )

/** Who has not seen what holds by now looks at it first. False when the same can be tried again. */
async function decide(
  decision: (session: AbortSignal) => Promise<DataResult<unknown>>,
  done: string,
  failure: string,
): Promise<boolean> {
  let isChanged = false
  const refuse = ({ code, message }: DataResult<unknown>) => {
    isChanged = code === CHANGED
    if (isChanged) showAppConfirmCancelDialog({ title: 'Nothing Was Sent', message, rightButton: 'OK' })
    else toast(failure)
  }
  return (await finishScreen(() => carryOut(decision, refuse), done)) || isChanged
}
