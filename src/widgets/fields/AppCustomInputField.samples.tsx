import { useLocalObservable } from 'mobx-react-lite'
import { AppCustomInputField } from './AppCustomInputField'
import { bind } from './bind'
import { JudgedForm } from './JudgedForm'

export function Empty() {
  const bean = useLocalObservable(() => ({ firstName: '' }))
  return <AppCustomInputField label="First Name" placeholder="Enter your first name" {...bind(bean, 'firstName')} />
}

export function Wrong() {
  const bean = useLocalObservable(() => ({ firstName: '' }))
  return (
    <JudgedForm>
      <AppCustomInputField
        label="First Name"
        placeholder="Enter your first name"
        mandatory
        tooltipMessage="Maximum number of characters is 35."
        maxLength={35}
        {...bind(bean, 'firstName')}
      />
    </JudgedForm>
  )
}

export function Disabled() {
  return <AppCustomInputField label="State" isEnabled={false} value="Selangor" onChange={() => undefined} />
}

export function LongText() {
  const bean = useLocalObservable(() => ({ name: 'Muhammad Danish Haziq bin Mohd Roslan Abdul Rahman' }))
  return <AppCustomInputField label="Name as written on the identity card" showIcon {...bind(bean, 'name')} />
}

export function Currency() {
  const bean = useLocalObservable(() => ({ income: '' }))
  return <AppCustomInputField label="Monthly Income (RM)" placeholder="0.00" isCurrency {...bind(bean, 'income')} />
}

export function Email() {
  const bean = useLocalObservable(() => ({ email: '' }))
  return (
    <AppCustomInputField
      label="Email Address"
      placeholder="Enter your email"
      isEmail
      showIcon
      tooltipMessage="Email sample: name@company.my"
      {...bind(bean, 'email')}
    />
  )
}

export function Digits() {
  const bean = useLocalObservable(() => ({ postcode: '47301' }))
  return <AppCustomInputField label="Postcode" isDigit maxLength={5} {...bind(bean, 'postcode')} />
}

export function TextArea() {
  const bean = useLocalObservable(() => ({ remarks: 'Wants the car before the school holidays.' }))
  return <AppCustomInputField label="Remarks" isTextArea {...bind(bean, 'remarks')} />
}
