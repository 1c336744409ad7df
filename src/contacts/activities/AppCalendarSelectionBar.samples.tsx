import { useState } from 'react'
import { AppCalendarSelectionBar } from './AppCalendarSelectionBar'
import { getThisMonth } from './MonthSearchBean'

export const fullWidth = true

export function Months() {
  const [month, select] = useState(getThisMonth)
  return <AppCalendarSelectionBar selected={month} onSelect={select} />
}
