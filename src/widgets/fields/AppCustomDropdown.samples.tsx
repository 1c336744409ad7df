import { useLocalObservable } from 'mobx-react-lite'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { wait } from '../../qel/core/QELCodeUtil'
import { AppCustomDropdown } from './AppCustomDropdown'
import { bind } from './bind'
import { JudgedForm } from './JudgedForm'
import { sampleEntries } from './sampleEntries'

interface Person {
  race: AppDropdownSelectionBean | null
}

const races = sampleEntries('Malay', 'Chinese', 'Indian', 'Others')

export function Empty() {
  const bean = useLocalObservable<Person>(() => ({ race: null }))
  return <AppCustomDropdown label="Race" list={races} {...bind(bean, 'race')} />
}

export function Wrong() {
  const bean = useLocalObservable<Person>(() => ({ race: null }))
  return (
    <JudgedForm>
      <AppCustomDropdown label="Race" mandatory list={races} {...bind(bean, 'race')} />
    </JudgedForm>
  )
}

export function Searched() {
  const bean = useLocalObservable<Person>(() => ({ race: null }))
  return <AppCustomDropdown label="Race" list={races} withSearch {...bind(bean, 'race')} />
}

export function Disabled() {
  return (
    <AppCustomDropdown
      label="Race"
      isEnabled={false}
      list={races}
      value={races[0] ?? null}
      onChange={() => undefined}
    />
  )
}

export function LoadedWithFirst() {
  const bean = useLocalObservable<Person>(() => ({ race: null }))
  const load = async () => {
    await wait(500)
    return races
  }
  return <AppCustomDropdown label="Race" list={load} useFirstAsInitialValue {...bind(bean, 'race')} />
}

export function Thousands() {
  const bean = useLocalObservable<{ city: AppDropdownSelectionBean | null }>(() => ({ city: null }))
  return <AppCustomDropdown label="City" list={cities} {...bind(bean, 'city')} />
}

const cities = sampleEntries(...Array.from({ length: 5000 }, (_, index) => `City ${index + 1}`))
