import { AppRedButton } from '../buttons/AppRedButton'
import { toast } from './toast'

export function Toasts() {
  const open = () => {
    toast('Kindly fill in all the fields')
    toast('Kindly fill in all the fields')
    toast('Please add at least one vehicle')
  }
  return <AppRedButton onPress={open}>Toasts</AppRedButton>
}
