import { useLocalObservable } from 'mobx-react-lite'
import { AppInputTextArea } from './AppInputTextArea'
import { bind } from './bind'

export function Empty() {
  const bean = useLocalObservable(() => ({ remark: '' }))
  return <AppInputTextArea label="Remark" {...bind(bean, 'remark')} />
}

export function LongText() {
  const remark = 'The customer trades in a car of 2016 and asks for the number plate to be kept. '.repeat(3)
  const bean = useLocalObservable(() => ({ remark }))
  return <AppInputTextArea label="Remark" maxLength={255} {...bind(bean, 'remark')} />
}

export function Disabled() {
  return <AppInputTextArea label="Remark" isEnabled={false} value="Approved as it stands." />
}
