import { Calendar } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import { dateToString } from '../../qel/core/QELDTUtil'
import { AppField, described, type FieldProps } from '../fields/AppField'
import { useFormField } from '../fields/AppFormCheck'
import { AppPickInput } from '../fields/AppPickInput'
import { type Live, read } from '../fields/bind'
import { selectDate } from './selectDate'
import { selectYear } from './selectYear'

export interface DateRange {
  readonly start: Date
  readonly end: Date
}

interface YearProps {
  readonly range?: false
  readonly value: Live<Date | null>
  /** Takes 1 January of the picked year. */
  readonly onChange: (year: Date) => void
  /** Offers the years up to now instead of those from now on. */
  readonly isPastSelectable?: boolean
}

interface RangeProps {
  readonly range: true
  readonly value: Live<DateRange | null>
  readonly onChange: (range: DateRange) => void
}

/** A year or, with `range`, the time from one day to another. */
export const AppCustomDatePickerDialog = observer(function AppCustomDatePickerDialog(
  props: FieldProps & (YearProps | RangeProps),
) {
  const { mandatory } = props
  const id = useId()
  const input = useRef<HTMLButtonElement>(null)
  const text = props.range ? rangeText(read(props.value)) : dateToString(read(props.value), 'yyyy')
  const isMissing = mandatory && !text
  const { wrong } = useFormField(!isMissing, input)

  return (
    <AppField {...props} id={id} wrong={wrong} isMissing={isMissing}>
      <AppPickInput
        ref={input}
        id={id}
        text={text ?? ''}
        placeholder="Select Date"
        icon={Calendar}
        isTight={props.range && !!text}
        onPress={() => (props.range ? pickRange(props) : pickYear(props))}
        disabled={props.isEnabled === false}
        {...described(id, wrong)}
      />
    </AppField>
  )
})

function rangeText(range: DateRange | null): string | null {
  return range && `${dateToString(range.start, 'MM/yyyy')}-${dateToString(range.end, 'MM/yyyy')}`
}

async function pickYear({ value, onChange, isPastSelectable }: YearProps) {
  const now = new Date().getFullYear()
  const year = await selectYear({
    value: read(value)?.getFullYear() ?? now,
    min: isPastSelectable ? now - 50 : now,
    max: isPastSelectable ? now : now + 50,
  })
  if (year !== null) onChange(new Date(year, 0, 1))
}

async function pickRange({ value, onChange }: RangeProps) {
  const now = new Date().getFullYear()
  const max = new Date(now + 50, 0, 1)
  const before = read(value)
  const start = await selectDate({ title: 'Start Date', value: before?.start, min: new Date(now - 10, 0, 1), max })
  const end = start && (await selectDate({ title: 'End Date', value: before?.end ?? start, min: start, max }))
  if (end) onChange({ start, end })
}
