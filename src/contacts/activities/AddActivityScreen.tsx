import { useState } from 'react'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { toastFault } from '../../widgets/dialogs/toast'
import { AppForm } from '../../widgets/fields/AppForm'
import { useForm } from '../../widgets/fields/useForm'
import layout from '../../widgets/layout.module.css'
import type { UserContactBean } from '../UserContactBean'
import { saveNewActivity } from './ActivityBloc'
import { ActivityFields } from './ActivityFields'
import { changeActivity } from './changeActivity'
import { NewActivityBean } from './NewActivityBean'

export function AddActivityScreen({ contact }: { contact?: UserContactBean }) {
  const [bean] = useState(() => new NewActivityBean(contact))
  const check = useForm(bean)

  const save = () => {
    if (!check.validate()) return toastFault('Please fill in all required details')
    return changeActivity(() => saveNewActivity(bean), 'Activity saved!')
  }

  return (
    <AppScreen screenCode="AddActivity" light title="Add Activity">
      <main className={layout.page}>
        <AppForm check={check} className={`${layout.card} ${layout.fields}`}>
          <ActivityFields bean={bean} />
        </AppForm>
      </main>
      <AppBottomNavigationBarSingleButton label="Save" onPress={save} />
    </AppScreen>
  )
}
