import { useLocalObservable } from 'mobx-react-lite'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { bind } from '../fields/bind'
import { sampleEntries } from '../fields/sampleEntries'
import { AppDropdownV2 } from './AppDropdownV2'
import { AppEvDropdown } from './AppEvDropdown'
import { AppMonthDropdown } from './AppMonthDropdown'
import { CustomDropdown } from './CustomDropdown'

const months = sampleEntries('This Month', 'Last Month', 'Last Three Months')

function useMonth() {
  return bind(
    useLocalObservable<{ month: AppDropdownSelectionBean | null }>(() => ({ month: null })),
    'month',
  )
}

export function Dashboard() {
  return (
    <div style={{ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: 16 }}>
      <AppMonthDropdown label="Month" list={months} useFirstAsInitialValue {...useMonth()} />
      <AppEvDropdown label="Vehicles" list={sampleEntries('Non-EV', 'EV')} useFirstAsInitialValue {...useMonth()} />
    </div>
  )
}

export function ListHeader() {
  return <CustomDropdown label="Month" list={months} {...useMonth()} />
}

export function FilterPanel() {
  return <AppDropdownV2 label="Month" placeholder="Select Month" list={months} {...useMonth()} />
}
