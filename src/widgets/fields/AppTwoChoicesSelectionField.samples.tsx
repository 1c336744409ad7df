import { useLocalObservable } from 'mobx-react-lite'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { entry } from '../../model/entry'
import { AppTwoChoicesSelectionField } from './AppTwoChoicesSelectionField'
import { bind } from './bind'
import { JudgedForm } from './JudgedForm'

const yes = entry('yes', 'Yes')
const no = entry('no', 'No')

export function Filled() {
  const bean = useLocalObservable<{ testDrive: AppDropdownSelectionBean | null }>(() => ({ testDrive: yes }))
  return (
    <AppTwoChoicesSelectionField
      label="Would you like to proceed with a test drive?"
      first={yes}
      second={no}
      {...bind(bean, 'testDrive')}
    />
  )
}

export function Wrong() {
  const bean = useLocalObservable<{ testDrive: AppDropdownSelectionBean | null }>(() => ({ testDrive: null }))
  return (
    <JudgedForm>
      <AppTwoChoicesSelectionField label="Trade-in?" first={yes} second={no} {...bind(bean, 'testDrive')} />
    </JudgedForm>
  )
}
