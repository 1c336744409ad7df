import { useState } from 'react'
import { dateToString } from '../../qel/core/QELDTUtil'
import { AppRedButton } from '../buttons/AppRedButton'
import { selectDate } from './selectDate'

export function NearDay() {
  const [date, setDate] = useState<Date | null>(null)
  const pick = async () => setDate(await selectDate({ value: date }))
  return <AppRedButton onPress={pick}>Date: {dateToString(date, 'yyyy-MM-dd HH:mm') ?? 'none'}</AppRedButton>
}

export function Birthday() {
  const [date, setDate] = useState<Date | null>(new Date(1990, 0, 1))
  const pick = async () => {
    setDate(await selectDate({ title: 'Date of Birth', value: date, min: new Date(1920, 0, 1), max: new Date() }))
  }
  return <AppRedButton onPress={pick}>Date: {dateToString(date, 'yyyy-MM-dd HH:mm') ?? 'none'}</AppRedButton>
}
