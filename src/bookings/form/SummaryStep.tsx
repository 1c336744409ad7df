import { useEffect } from 'react'
import { SyncBloc } from '../../sync/SyncBloc'
import { AppFormTips } from '../../widgets/notices/AppFormTips'
import type { StepProps } from '../bookingSteps'
import { SummaryCards } from '../summary/SummaryCards'
import { isPriceOpen } from '../todaysPrice'

/** All that was entered, to review, sign and send. */
export function SummaryStep(props: StepProps) {
  const { booking } = props
  useEffect(() => {
    if (isPriceOpen(booking)) SyncBloc.syncAllMasterData() // the customer signs for what the cars cost today
  }, [booking])
  return (
    <>
      <AppFormTips text="Almost done! Please review, sign and submit. You can edit specific sections by tapping on Edit" />
      <SummaryCards {...props} />
    </>
  )
}
