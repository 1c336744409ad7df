import { AppFormTips } from '../../widgets/notices/AppFormTips'
import type { StepProps } from '../bookingSteps'
import { SummaryCards } from '../summary/SummaryCards'

/** All that was entered, to review, sign and send. */
export function SummaryStep(props: StepProps) {
  return (
    <>
      <AppFormTips text="Almost done! Please review, sign and submit. You can edit specific sections by tapping on Edit" />
      <SummaryCards {...props} />
    </>
  )
}
