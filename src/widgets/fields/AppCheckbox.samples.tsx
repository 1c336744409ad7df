import { useLocalObservable } from 'mobx-react-lite'
import { toast } from '../dialogs/ViewBloc'
import { AppCheckbox } from './AppCheckbox'
import { bind } from './bind'

export function Unticked() {
  const bean = useLocalObservable(() => ({ pdpaIndicator: false }))
  return (
    <AppCheckbox
      label="Customer has signed and accepted the terms & conditions of PDPA (Personal Data Protection Act)."
      onLabelPress={() => toast('Terms & Conditions')}
      {...bind(bean, 'pdpaIndicator')}
    />
  )
}

export function Disabled() {
  return (
    <AppCheckbox label="Accepted" isEnabled={false} value onChange={() => undefined} onLabelPress={() => undefined} />
  )
}
