import { useState } from 'react'
import { QELButton } from '../qel/ui/QELButton'
import { showBlueAlertDialog } from './BlueAlertDialog'

export function Success() {
  const [dismissed, setDismissed] = useState(0)
  const open = () => {
    showBlueAlertDialog('Booking submitted!', () => setDismissed((count) => count + 1))
  }
  return <QELButton onPress={open}>Dismissed: {dismissed}</QELButton>
}
