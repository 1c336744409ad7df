import { useContext, useEffect, useState } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { ScreenContext, useGoingBack } from '../../qel/ui/useGoingBack'
import { askToLeave } from '../dialogs/askToLeave'
import { AppFormCheck } from './AppFormCheck'
import { onUserChange } from './onUserChange'

/**
 * What a form on a screen of its own needs: its fields are judged together, and whoever goes back is asked before what they
 * have entered into the bean is lost. An untouched form closes at once.
 */
export function useForm(bean: object | null): AppFormCheck {
  const [check] = useState(() => new AppFormCheck())
  const screen = useContext(ScreenContext)
  useEffect(() => {
    if (!bean) return
    return onUserChange(bean, () => {
      if (screen) screen.hasUnsaved = true
    })
  }, [bean, screen])

  const close = () => QELNavigator.close(screen)
  useGoingBack(() => {
    if (screen?.hasUnsaved) askToLeave(close)
    else close()
  })
  return check
}
