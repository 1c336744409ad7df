import { Bell } from 'lucide-react'
import { useState } from 'react'
import { UserService } from '../../api/UserService'
import { updateNotiPref } from '../../user/notificationPreference'
import { AppActionRow } from '../../widgets/cards/AppActionPane'
import { showRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import { AppSwitch } from '../../widgets/fields/AppSwitch'
import styles from './NotificationPreference.module.css'

const LABEL = 'Notification Pref.'

export function NotificationPreference() {
  const [isOn, setOn] = useState(UserService.getNotiPref)

  const change = async (wanted: boolean) => {
    setOn(wanted)
    const result = await whileLoading(() => updateNotiPref(wanted))
    if (result.success) return
    setOn(!wanted)
    showRefusal(result)
  }

  return (
    <AppActionRow icon={Bell}>
      {LABEL}
      <span className={`${styles.state} ${isOn ? styles.on : ''}`} aria-hidden>
        {isOn ? 'ON' : 'OFF'}
      </span>
      <AppSwitch label={LABEL} value={isOn} onChange={change} />
    </AppActionRow>
  )
}
