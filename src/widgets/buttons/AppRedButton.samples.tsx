import { toast } from '../dialogs/toast'
import { AppRedButton } from './AppRedButton'
import { AppTextButton } from './AppTextButton'
import { AppWhiteBackgroundRedTextButton } from './AppWhiteBackgroundRedTextButton'

export function Pair() {
  return (
    <div style={{ display: 'flex', justifyContent: 'space-between' }}>
      <AppWhiteBackgroundRedTextButton onPress={() => toast('Cancelled')}>Cancel</AppWhiteBackgroundRedTextButton>
      <AppRedButton onPress={() => toast('Approved')}>APPROVE</AppRedButton>
    </div>
  )
}

export function Disabled() {
  return (
    <div style={{ display: 'flex', justifyContent: 'space-between' }}>
      <AppWhiteBackgroundRedTextButton disabled>Cancel</AppWhiteBackgroundRedTextButton>
      <AppRedButton disabled>Reject</AppRedButton>
    </div>
  )
}

export function WithoutFrame() {
  return <AppTextButton onPress={() => toast('More')}>View More &gt;</AppTextButton>
}

export function LongText() {
  return <AppRedButton style={{ width: 160 }}>Save the estimated delivery date</AppRedButton>
}
