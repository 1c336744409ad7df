import { useContext, useEffect, useRef } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { ScreenContext, useGoingBack } from '../../qel/ui/useGoingBack'
import { showAppConfirmCancelDialog } from '../dialogs/AppConfirmCancelDialog'
import { onUserChange } from './onUserChange'

/** Asks whoever goes back before what they have entered into the form's bean is lost. An untouched form closes at once. */
export function useAskingToLeave(bean: object | null): void {
  const screen = useContext(ScreenContext)
  const isChanged = useRef(false)
  useEffect(() => {
    if (!bean) return
    return onUserChange(bean, () => {
      isChanged.current = true
    })
  }, [bean])

  const close = () => QELNavigator.close(screen)
  useGoingBack(() => {
    if (!isChanged.current) return close()
    showAppConfirmCancelDialog({
      message: 'Leave without saving what you entered?',
      leftButton: 'Discard',
      rightButton: 'Stay',
      hasCross: true,
      onLeftTap: close,
    })
  })
}
