import { useEffect, useState } from 'react'
import { QELScreen } from '../../qel/ui/QELScreen'
import { syncAllMasterData } from '../../sync/masterDataSync'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { LoanForm } from './LoanForm'
import { ReverseLoanForm } from './ReverseLoanForm'

const TABS = ['Loan', 'Reverse Loan']

/** What a car costs by the month, and which car a customer can afford. */
export function LoanCalculatorScreen() {
  const [tab, selectTab] = useState(0)
  useEffect(() => {
    syncAllMasterData()
  }, [])
  return (
    <QELScreen screenCode="BookingListing" overlayStyle={overlay}>
      <BackToolbar light title="Loan Calculator" />
      <AppTabBar titles={TABS} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TABS} selected={tab} onSelect={selectTab}>
        <LoanForm />
        <ReverseLoanForm />
      </AppSwipePages>
    </QELScreen>
  )
}
