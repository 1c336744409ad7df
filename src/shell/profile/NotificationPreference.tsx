import { Bell } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { UserService } from '../../api/UserService'
import { updateNotiPref } from '../../user/notificationPreference'
import { AppActionRow } from '../../widgets/cards/AppActionPane'
import { showRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import { AppSwitch } from '../../widgets/fields/AppSwitch'

const LABEL = 'Notification Pref.'

export const NotificationPreference = observer(function NotificationPreference() {
  /** What the user has just chosen, until the server has answered. */
  const [chosen, setChosen] = useState<boolean | null>(null)
  const isOn = chosen ?? UserService.getNotiPref()

  const change = async (wanted: boolean) => {
    setChosen(wanted)
    const result = await whileLoading(() => updateNotiPref(wanted)).finally(() => setChosen(null))
    if (!result.success) showRefusal(result)
  }

  return (
    <AppActionRow icon={Bell}>
      {LABEL}
      <AppSwitch label={LABEL} value={isOn} onChange={change} />
    </AppActionRow>
  )
})
