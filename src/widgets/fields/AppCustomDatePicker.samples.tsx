import { useLocalObservable } from 'mobx-react-lite'
import { AppCustomDatePicker } from './AppCustomDatePicker'
import { bind } from './bind'
import { JudgedForm } from './JudgedForm'

export function Filled() {
  const bean = useLocalObservable(() => ({ dateOfBirth: '1990-01-01' }))
  return <AppCustomDatePicker {...bind(bean, 'dateOfBirth')} />
}

export function Wrong() {
  const bean = useLocalObservable(() => ({ dateOfBirth: '' }))
  return (
    <JudgedForm>
      <AppCustomDatePicker {...bind(bean, 'dateOfBirth')} />
    </JudgedForm>
  )
}
