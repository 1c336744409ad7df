import { QELNavigator } from '../qel/ui/QELNavigator'
import { AppRedButton } from './AppRedButton'
import { BackToolbar } from './BackToolbar'
import { toast } from './ViewBloc'

export const fullWidth = true

export function Red() {
  return <BackToolbar title="New Quotation" />
}

export function Light() {
  return <BackToolbar light title="Bookings" onBack={() => toast('Asks before it closes')} />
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
