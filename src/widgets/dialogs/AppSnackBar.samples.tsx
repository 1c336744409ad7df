import { AppRedButton } from '../buttons/AppRedButton'
import { AppSnackBar } from './AppSnackBar'
import { toast } from './toast'

export function Text() {
  return <AppSnackBar message="Booking saved" />
}

export function LongText() {
  return <AppSnackBar message="The quotation was saved on this phone and will be sent once there is a connection" />
}

export function AsToast() {
  return <AppRedButton onPress={() => toast('Goes after two seconds')}>Show it</AppRedButton>
}
