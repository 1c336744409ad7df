import { useState } from 'react'
import { AppTimeSelectionBean, type TimeOfDay } from '../../model/AppTimeSelectionBean'
import { AppRedButton } from '../buttons/AppRedButton'
import { selectTime } from './selectTime'

export function Filled() {
  const [time, setTime] = useState<TimeOfDay | null>({ hour: 14, minute: 7 })
  const pick = async () => setTime(await selectTime({ value: time }))
  return (
    <AppRedButton onPress={pick}>Time: {time ? new AppTimeSelectionBean({ time }).getTitle() : 'none'}</AppRedButton>
  )
}
