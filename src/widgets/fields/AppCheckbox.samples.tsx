import { useLocalObservable } from 'mobx-react-lite'
import { toast } from '../dialogs/toast'
import { AppCheckbox } from './AppCheckbox'
import { bind } from './bind'
import { JudgedForm } from './JudgedForm'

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

export function Missing() {
  return (
    <JudgedForm>
      <AppCheckbox label="Accepted" mandatory value={false} onChange={() => undefined} onLabelPress={() => undefined} />
    </JudgedForm>
  )
}

export function Disabled() {
  return (
    <AppCheckbox label="Accepted" isEnabled={false} value onChange={() => undefined} onLabelPress={() => undefined} />
  )
}
