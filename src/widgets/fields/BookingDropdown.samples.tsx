import { observer, useLocalObservable } from 'mobx-react-lite'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { BookingDropdown } from './BookingDropdown'
import { bind } from './bind'
import { sampleEntries } from './sampleEntries'

const percents = sampleEntries('0 %', '25 %', '55 %')

export const InPrice = observer(function InPrice() {
  const price = useLocalObservable<{ ncd: AppDropdownSelectionBean | null }>(() => ({ ncd: null }))
  return (
    <div style={{ display: 'grid', gap: 12 }}>
      <BookingDropdown label="NCD" list={percents} useFirstAsInitialValue {...bind(price, 'ncd')} />
      <output>{price.ncd?.title}</output>
    </div>
  )
})
