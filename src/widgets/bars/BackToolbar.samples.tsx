import { QELNavigator } from '../../qel/ui/QELNavigator'
import { AppRedButton } from '../buttons/AppRedButton'
import { toast } from '../dialogs/toast'
import { BackToolbar } from './BackToolbar'

export const fullWidth = true

export function Red() {
  return <BackToolbar title="New Quotation" />
}

export function Light() {
  return <BackToolbar light title="Bookings" />
}

export function WithText() {
  return <BackToolbar title="Sync Settings" rightText="SYNC ALL" onRight={() => toast('Synchronising')} />
}

export function WithMore() {
  return <BackToolbar light title="Contact" onMore={() => toast('More')} />
}

export function LongTitle() {
  return <BackToolbar title="Vehicle Model & Price Detail of the Fleet Booking" rightText="SYNC ALL" />
}

export function OnAScreen() {
  return <AppRedButton onPress={() => QELNavigator.push('Login')}>Open a screen</AppRedButton>
}
