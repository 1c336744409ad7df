import { useLocalObservable } from 'mobx-react-lite'
import { bind } from '../fields/bind'
import { AppCustomDatePickerDialog, type DateRange } from './AppCustomDatePickerDialog'

export function Year() {
  const bean = useLocalObservable<{ lastPurchase: Date | null }>(() => ({ lastPurchase: null }))
  return <AppCustomDatePickerDialog label="Last Purchase" isPastSelectable {...bind(bean, 'lastPurchase')} />
}

export function Range() {
  const bean = useLocalObservable<{ fiscalYear: DateRange | null }>(() => ({
    fiscalYear: { start: new Date(2026, 3, 1), end: new Date(2027, 2, 31) },
  }))
  return <AppCustomDatePickerDialog label="Fiscal Year" range mandatory {...bind(bean, 'fiscalYear')} />
}
