import { useState } from 'react'
import { AppRedButton } from '../buttons/AppRedButton'
import { showBlueAlertDialog } from './BlueAlertDialog'

export function Success() {
  const [dismissed, setDismissed] = useState(0)
  const open = () => {
    showBlueAlertDialog('Booking submitted!', () => setDismissed((count) => count + 1))
  }
  return <AppRedButton onPress={open}>Dismissed: {dismissed}</AppRedButton>
}
