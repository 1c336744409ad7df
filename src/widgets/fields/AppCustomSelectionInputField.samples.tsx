import { Clock, Contact } from 'lucide-react'
import { useLocalObservable } from 'mobx-react-lite'
import type { AppSelectionBeanInterface } from '../../model/AppSelectionBeanInterface'
import { AppTimeSelectionBean } from '../../model/AppTimeSelectionBean'
import { selectTime } from '../pickers/selectTime'
import { AppCustomSelectionInputField } from './AppCustomSelectionInputField'
import { bind } from './bind'
import { JudgedForm } from './JudgedForm'

interface Activity {
  time: AppTimeSelectionBean | null
}

export function Time() {
  const bean = useLocalObservable<Activity>(() => ({ time: null }))
  const select = async () => {
    const time = await selectTime({ value: bean.time?.time })
    return time && new AppTimeSelectionBean({ time })
  }
  return (
    <AppCustomSelectionInputField
      label="Time"
      placeholder="Select Time"
      suffix={Clock}
      select={select}
      {...bind(bean, 'time')}
    />
  )
}

export function Wrong() {
  return (
    <JudgedForm>
      <AppCustomSelectionInputField
        label="Contact"
        placeholder="Tap to select contact"
        suffix={Contact}
        value={null}
        select={async () => null}
      />
    </JudgedForm>
  )
}

export function FreeText() {
  const bean = useLocalObservable<{ client: AppSelectionBeanInterface | null; callingName: string | null }>(() => ({
    client: null,
    callingName: null,
  }))
  const select = async () => ({ getTitle: () => 'Tan Wei Ling' })
  const { value: text, onChange: onTextChange } = bind(bean, 'callingName')
  return (
    <AppCustomSelectionInputField
      label="Calling Name"
      placeholder="Tap to select contact"
      suffix={Contact}
      select={select}
      text={text}
      onTextChange={onTextChange}
      {...bind(bean, 'client')}
    />
  )
}

export function Disabled() {
  const client = { getTitle: () => 'Muhammad Danish Haziq bin Mohd Roslan Abdul Rahman' }
  return (
    <AppCustomSelectionInputField
      label="Contact"
      suffix={Contact}
      isEnabled={false}
      value={client}
      select={async () => client}
    />
  )
}
