import { useLocalObservable } from 'mobx-react-lite'
import type { BookingRoundingValue } from '../../model/BookingRoundingValue'
import { AppRoundingAdjustmentToggle } from './AppRoundingAdjustmentToggle'
import { bind } from './bind'

export function Positive() {
  const price = useLocalObservable<{ roundingValue: BookingRoundingValue | null }>(() => ({ roundingValue: null }))
  return <AppRoundingAdjustmentToggle {...bind(price, 'roundingValue')} />
}
