import { useEffect } from 'react'
import { syncAllMasterData } from '../../sync/masterDataSync'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import { LoanForm } from './LoanForm'
import { ReverseLoanForm } from './ReverseLoanForm'

/** What a car costs by the month, and which car a customer can afford. */
export function LoanCalculatorScreen() {
  useEffect(() => {
    syncAllMasterData()
  }, [])
  return (
    <AppScreen screenCode="BookingListing" light title="Loan Calculator">
      <AppTabs
        tabs={[
          { title: 'Loan', page: <LoanForm /> },
          { title: 'Reverse Loan', page: <ReverseLoanForm /> },
        ]}
      />
    </AppScreen>
  )
}
