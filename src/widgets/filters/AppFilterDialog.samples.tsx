import { useState } from 'react'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppFilterBean } from '../../model/AppFilterBean'
import { wait } from '../../qel/core/QELCodeUtil'
import { AppRedButton } from '../buttons/AppRedButton'
import { showAppFilterDialog } from './AppFilterDialog'

const all = { selectedTitle: 'All', selectedValue: 'all' }
const cities: Record<string, string[]> = { Johor: ['Johor Bahru', 'Muar'], Selangor: ['Petaling Jaya', 'Shah Alam'] }

function entries(...labels: string[]) {
  return ['All', ...labels].map((label) => new AppDropdownSelectionBean({ label, value: label.toLowerCase() }))
}

function newFilters() {
  const state = new AppFilterBean({ code: 'state', title: 'State', ...all, options: entries(...Object.keys(cities)) })
  const city = new AppFilterBean({
    code: 'city',
    title: 'City',
    ...all,
    parent: state,
    optionsLoader: async (chosen, self) => {
      Object.assign(self, all)
      await wait(100)
      return entries(...(cities[chosen?.selectedTitle ?? ''] ?? []))
    },
  })
  const day = { isDate: true, selectedTitle: '-', selectedValue: '-' }
  return [
    new AppFilterBean({ code: 'byStatus', title: 'By Status', ...all, options: entries('Hot', 'Warm', 'Cold') }),
    new AppFilterBean({ code: 'location', title: 'Location', subFilters: [state, city] }),
    new AppFilterBean({
      code: 'createdDate',
      title: 'Created Date',
      subFilters: [
        new AppFilterBean({ code: 'fromDate', title: 'From Date', ...day }),
        new AppFilterBean({ code: 'toDate', title: 'To Date', ...day }),
      ],
    }),
  ]
}

export function Contacts() {
  const [filters, setFilters] = useState(newFilters)
  const open = () => {
    showAppFilterDialog({
      title: 'Contacts',
      filters,
      onDone: setFilters,
      onReset: () => setFilters(newFilters()),
    })
  }
  const values = filters.flatMap((filter) => [filter, ...filter.subFilters]).map(({ selectedValue }) => selectedValue)
  return (
    <>
      <AppRedButton onPress={open}>Filter</AppRedButton>
      <p style={{ marginTop: 16 }}>
        <output>{values.filter(Boolean).join(', ')}</output>
      </p>
    </>
  )
}

export function Empty() {
  const open = () => {
    showAppFilterDialog({ title: 'Bookings', filters: [], onDone: () => {}, onReset: () => {} })
  }
  return <AppRedButton onPress={open}>No filters</AppRedButton>
}
