import { useState } from 'react'
import { wait } from '../../qel/core/QELCodeUtil'
import { AppRedButton } from '../buttons/AppRedButton'
import { askAppConfirmCancelDialog, showAppConfirmCancelDialog } from './AppConfirmCancelDialog'

export function Question() {
  const [answer, setAnswer] = useState<boolean | null>(null)
  const ask = async () => {
    setAnswer(
      await askAppConfirmCancelDialog({
        title: 'Logout',
        message: 'Are you sure you want to logout?',
        rightButton: 'Logout',
        leftButton: 'Cancel',
      }),
    )
  }
  return <AppRedButton onPress={ask}>Ask: {`${answer}`}</AppRedButton>
}

export function Working() {
  const [saved, setSaved] = useState(0)
  const open = () => {
    showAppConfirmCancelDialog({
      title: 'Save Draft',
      message: 'Do you want to keep this booking as a draft?',
      rightButton: 'Save Draft',
      leftButton: 'Discard',
      onRightTap: async () => {
        await wait(600)
        setSaved((count) => count + 1)
      },
    })
  }
  return <AppRedButton onPress={open}>Save: {saved}</AppRedButton>
}

export function Notice() {
  const open = () => {
    showAppConfirmCancelDialog({ message: 'App Version v2.5.1', rightButton: 'Close' })
  }
  return <AppRedButton onPress={open}>About</AppRedButton>
}

export function LongText() {
  const open = () => {
    showAppConfirmCancelDialog({
      title: 'The booking of Muhammad Danish bin Roslan cannot be submitted',
      message: Array.from({ length: 30 }, (_, line) => `${line + 1}. A field that is required is empty.`).join('\n'),
      rightButton: 'Complete the missing fields',
      leftButton: 'Submit without them',
      hasCross: true,
    })
  }
  return <AppRedButton onPress={open}>Long text</AppRedButton>
}
