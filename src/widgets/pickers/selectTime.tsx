import { Minus, Plus } from 'lucide-react'
import { useId, useState } from 'react'
import { AppTimeSelectionBean, type TimeOfDay } from '../../model/AppTimeSelectionBean'
import { QELButton } from '../../qel/ui/QELButton'
import { PickerSheet, showPickerSheet } from './PickerSheet'
import styles from './selectTime.module.css'

interface TimeSelection {
  readonly title?: string
  /** What is chosen at first; the present time if absent. */
  readonly value?: TimeOfDay | null
}

/** Lets the user pick a time of day; answers null when left without one. */
export function selectTime({ title = 'Select Time', value }: TimeSelection = {}): Promise<TimeOfDay | null> {
  const now = new Date()
  const initial = value ?? { hour: now.getHours(), minute: now.getMinutes() }
  return showPickerSheet<TimeOfDay>(title, (close) => <TimePicker title={title} initial={initial} close={close} />)
}

const HOURS = Array.from({ length: 24 }, (_, hour) => hour)
const MINUTES = Array.from({ length: 12 }, (_, step) => step * 5)
const DAY = 24 * 60

interface TimePickerProps {
  readonly title: string
  readonly initial: TimeOfDay
  readonly close: (picked: TimeOfDay | null) => void
}

/** One tap for the hour, one for the minute; the steps beside the time reach the minutes between. */
function TimePicker({ title, initial, close }: TimePickerProps) {
  const [time, setTime] = useState(initial)
  const move = (minutes: number) => {
    const moved = (time.hour * 60 + time.minute + minutes + DAY) % DAY
    setTime({ hour: Math.floor(moved / 60), minute: moved % 60 })
  }
  return (
    <PickerSheet title={title} onCancel={() => close(null)} onSave={() => close(time)}>
      <div className={styles.time}>
        <QELButton className={styles.step} aria-label="One minute earlier" onPress={() => move(-1)}>
          <Minus size={22} />
        </QELButton>
        <output className={styles.figure}>{new AppTimeSelectionBean({ time }).getTitle()}</output>
        <QELButton className={styles.step} aria-label="One minute later" onPress={() => move(1)}>
          <Plus size={22} />
        </QELButton>
      </div>
      <Numbers label="Hour" numbers={HOURS} value={time.hour} onPick={(hour) => setTime({ ...time, hour })} />
      <Numbers label="Minute" numbers={MINUTES} value={time.minute} onPick={(minute) => setTime({ ...time, minute })} />
    </PickerSheet>
  )
}

interface NumbersProps {
  readonly label: string
  readonly numbers: readonly number[]
  readonly value: number
  readonly onPick: (number: number) => void
}

function Numbers({ label, numbers, value, onPick }: NumbersProps) {
  const name = useId()
  return (
    <fieldset className={styles.numbers}>
      <legend className={styles.label}>{label}</legend>
      {numbers.map((number) => (
        <label key={number} className={styles.number}>
          <input type="radio" name={name} checked={number === value} onChange={() => onPick(number)} />
          {`${number}`.padStart(2, '0')}
        </label>
      ))}
    </fieldset>
  )
}
