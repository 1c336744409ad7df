import { useLocalObservable } from 'mobx-react-lite'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppMultiSelectionFormField } from './AppMultiSelectionFormField'
import { bind } from './bind'
import { JudgedForm } from './JudgedForm'
import { sampleEntries } from './sampleEntries'

const uses = sampleEntries('Personal', 'Company car', 'Deliveries and other transport of goods', 'Others')

export function Filled() {
  const bean = useLocalObservable<{ uses: AppDropdownSelectionBean[] }>(() => ({ uses: uses.slice(0, 1) }))
  return <AppMultiSelectionFormField label="Vehicle Usage" mandatory list={uses} {...bind(bean, 'uses')} />
}

export function Wrong() {
  const bean = useLocalObservable<{ uses: AppDropdownSelectionBean[] }>(() => ({ uses: [] }))
  return (
    <JudgedForm>
      <AppMultiSelectionFormField label="Vehicle Usage" mandatory list={uses} {...bind(bean, 'uses')} />
    </JudgedForm>
  )
}

export function OneColumn() {
  const bean = useLocalObservable<{ uses: AppDropdownSelectionBean[] }>(() => ({ uses: [] }))
  return <AppMultiSelectionFormField label="Vehicle Usage" column={1} list={uses} {...bind(bean, 'uses')} />
}

export function Disabled() {
  return (
    <AppMultiSelectionFormField
      label="Vehicle Usage"
      list={uses.slice(0, 2)}
      isEnabled={false}
      value={uses.slice(0, 1)}
      onChange={() => undefined}
    />
  )
}
