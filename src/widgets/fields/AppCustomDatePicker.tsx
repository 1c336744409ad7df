import { Calendar } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import { dateToString, stringToDate } from '../../qel/core/QELDTUtil'
import { selectDate } from '../pickers/selectDate'
import { AppField, described, type FieldProps } from './AppField'
import { useFormField } from './AppFormCheck'
import { AppPickInput } from './AppPickInput'
import { type Live, read } from './bind'

interface AppCustomDatePickerProps extends Omit<FieldProps, 'label'> {
  readonly label?: string
  /** The day as text in the format. */
  readonly value: Live<string | null>
  readonly onChange: (date: string) => void
  readonly format?: string
}

const YEARS_BACK = 100

/** A day in the past, such as a date of birth. */
export const AppCustomDatePicker = observer(function AppCustomDatePicker(props: AppCustomDatePickerProps) {
  const { label = 'Date of Birth', format = 'yyyy-MM-dd', mandatory = true } = props
  const id = useId()
  const input = useRef<HTMLButtonElement>(null)
  const text = read(props.value) ?? ''
  const isMissing = mandatory && text === ''
  const { wrong } = useFormField(!isMissing, input)

  const pick = async () => {
    const today = new Date()
    const date = await selectDate({
      title: label,
      value: text ? stringToDate(text, format) : null,
      min: new Date(today.getFullYear() - YEARS_BACK, 0, 1),
      max: today,
    })
    if (date) props.onChange(dateToString(date, format) ?? '')
  }

  return (
    <AppField {...props} id={id} label={label} mandatory={mandatory} wrong={wrong} isMissing={isMissing}>
      <AppPickInput
        ref={input}
        id={id}
        text={text}
        placeholder="Select Date"
        icon={Calendar}
        onPress={pick}
        disabled={props.isEnabled === false}
        {...described(id, wrong)}
      />
    </AppField>
  )
})
