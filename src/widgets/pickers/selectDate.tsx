import {
  addDays,
  addMonths,
  addWeeks,
  addYears,
  clamp,
  eachDayOfInterval,
  endOfMonth,
  endOfWeek,
  getDay,
  isSameDay,
  isSameMonth,
  setMonth,
  startOfDay,
  startOfMonth,
  startOfWeek,
} from 'date-fns'
import { ChevronDown, ChevronLeft, ChevronRight } from 'lucide-react'
import { type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import { useTapShield } from '../../qel/ui/TapShield'
import { PickerGrid, yearChoices } from './PickerGrid'
import { PickerSheet, showPickerSheet } from './PickerSheet'
import styles from './selectDate.module.css'

interface DateSelection {
  readonly title?: string
  /** Where the calendar opens; today if absent. */
  readonly value?: Date | null
  /** Offers no day before yesterday, unless `min` says otherwise. */
  readonly disablePast?: boolean
  readonly min?: Date
  readonly max?: Date
}

const DAYS_BACK = 365
const DAYS_AHEAD = 100

/** Lets the user pick a day; answers its midnight, or null. */
export function selectDate(selection: DateSelection = {}): Promise<Date | null> {
  const { title = 'Select Date', disablePast = true } = selection
  const today = startOfDay(new Date())
  const start = startOfDay(selection.min ?? addDays(today, disablePast ? -1 : -DAYS_BACK))
  const end = startOfDay(selection.max ?? addDays(today, DAYS_AHEAD))
  const initial = clamp(startOfDay(selection.value ?? today), { start, end })
  return showPickerSheet<Date>(title, (close) => (
    <DatePicker title={title} initial={initial} bounds={{ start, end }} close={close} />
  ))
}

interface Bounds {
  readonly start: Date
  readonly end: Date
}

interface DatePickerProps {
  readonly title: string
  readonly initial: Date
  readonly bounds: Bounds
  readonly close: (picked: Date | null) => void
}

/** A birthday is found by its year, then the month, then the day; a near day in the month that shows first. */
function DatePicker({ title, initial, bounds, close }: DatePickerProps) {
  const [picked, setPicked] = useState(initial)
  const [month, setShownMonth] = useState(() => startOfMonth(initial))
  const [view, setView] = useState<'days' | 'months' | 'years'>('days')
  useTapShield(view)

  const pick = (day: Date) => {
    const near = clamp(day, bounds)
    setPicked(near)
    setShownMonth(startOfMonth(near))
  }
  const pickPart = (day: Date, next: typeof view) => {
    pick(day)
    setView(next)
  }
  const day = isSameMonth(month, picked) ? picked : month
  const turn = (months: number) => {
    const next = addMonths(month, months)
    const possible = next <= bounds.end && endOfMonth(next) >= bounds.start
    return { disabled: !possible, onPress: () => setShownMonth(next) }
  }

  return (
    <PickerSheet title={title} onCancel={() => close(null)} onSave={() => close(picked)}>
      <div className={styles.head}>
        <QELButton className={styles.month} onPress={() => setView(view === 'years' ? 'days' : 'years')}>
          <span aria-live="polite">{dateToString(month, view === 'days' ? 'MMMM yyyy' : 'yyyy')}</span>
          <ChevronDown className={view === 'years' ? styles.open : ''} size={18} />
        </QELButton>
        {view === 'days' && (
          <>
            <QELButton className={styles.turn} aria-label="Previous month" {...turn(-1)}>
              <ChevronLeft size={24} />
            </QELButton>
            <QELButton className={styles.turn} aria-label="Next month" {...turn(1)}>
              <ChevronRight size={24} />
            </QELButton>
          </>
        )}
      </div>
      <div className={styles.view}>
        {view === 'days' && <Days month={month} picked={picked} bounds={bounds} onPick={pick} />}
        {view === 'months' && <Months day={day} bounds={bounds} onPick={(next) => pickPart(next, 'days')} />}
        {view === 'years' && <Years day={day} bounds={bounds} onPick={(next) => pickPart(next, 'months')} />}
      </div>
    </PickerSheet>
  )
}

const steps: Record<string, (day: Date) => Date> = {
  ArrowLeft: (day) => addDays(day, -1),
  ArrowRight: (day) => addDays(day, 1),
  ArrowUp: (day) => addWeeks(day, -1),
  ArrowDown: (day) => addWeeks(day, 1),
  PageUp: (day) => addMonths(day, -1),
  PageDown: (day) => addMonths(day, 1),
  Home: startOfMonth,
  End: (day) => startOfDay(endOfMonth(day)),
}

interface DaysProps {
  readonly month: Date
  readonly picked: Date
  readonly bounds: Bounds
  readonly onPick: (day: Date) => void
}

function Days({ month, picked, bounds, onPick }: DaysProps) {
  const pickedButton = useRef<HTMLButtonElement>(null)
  const days = eachDayOfInterval({ start: month, end: endOfMonth(month) })
  const first = isSameMonth(month, picked) ? picked : days.find((day) => day >= bounds.start)
  const week = eachDayOfInterval({ start: startOfWeek(month, monday), end: endOfWeek(month, monday) })

  // The arrow keys move the picked day, and the focus with it.
  useLayoutEffect(() => pickedButton.current?.focus({ preventScroll: true }), [picked])

  const step = (event: KeyboardEvent) => {
    const to = event.shiftKey && event.key.startsWith('Page') ? yearStep(event.key) : steps[event.key]
    if (!to) return
    event.preventDefault()
    onPick(to(picked))
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset cannot be laid out as a grid everywhere
    <div className={styles.days} role="group" aria-label={dateToString(month, 'MMMM yyyy') ?? ''} onKeyDown={step}>
      {week.map((day) => (
        <span key={day.getDay()} className={styles.weekday} aria-hidden>
          {dateToString(day, 'EEE')}
        </span>
      ))}
      {days.map((day) => (
        <QELButton
          key={day.getDate()}
          ref={isSameDay(day, picked) ? pickedButton : null}
          className={styles.day}
          style={day.getDate() === 1 ? { gridColumnStart: ((getDay(day) + 6) % 7) + 1 } : {}}
          aria-label={dateToString(day, 'EEEE, d MMMM yyyy') ?? ''}
          aria-pressed={isSameDay(day, picked)}
          aria-current={isSameDay(day, new Date()) ? 'date' : undefined}
          tabIndex={first && isSameDay(day, first) ? 0 : -1}
          disabled={day < bounds.start || day > bounds.end}
          onPress={() => onPick(day)}
        >
          {day.getDate()}
        </QELButton>
      ))}
    </div>
  )
}

const monday = { weekStartsOn: 1 } as const

function yearStep(key: string) {
  return (day: Date) => addYears(day, key === 'PageUp' ? -1 : 1)
}

interface PartProps {
  readonly day: Date
  readonly bounds: Bounds
  readonly onPick: (day: Date) => void
}

function Months({ day, bounds, onPick }: PartProps) {
  const choices = Array.from({ length: 12 }, (_, value) => {
    const month = setMonth(day, value)
    const disabled = startOfMonth(month) > bounds.end || endOfMonth(month) < bounds.start
    return { value, text: dateToString(month, 'MMM') ?? '', disabled }
  })
  return (
    <PickerGrid
      columns={3}
      choices={choices}
      picked={day.getMonth()}
      onPick={(month) => onPick(setMonth(day, month))}
    />
  )
}

function Years({ day, bounds, onPick }: PartProps) {
  return (
    <PickerGrid
      columns={4}
      choices={yearChoices(bounds.start.getFullYear(), bounds.end.getFullYear())}
      picked={day.getFullYear()}
      onPick={(year) => onPick(addYears(day, year - day.getFullYear()))} // 29 February stays in its month
    />
  )
}
