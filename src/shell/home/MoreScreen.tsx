import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { getUserProfileImage } from '../../user/ProfileImage'
import { getQuickProfile } from '../../user/UserBloc'
import layout from '../../widgets/layout.module.css'
import { AppAvatar } from '../../widgets/pictures/AppAvatar'
import { MoreMenu } from './MoreMenu'
import styles from './MoreScreen.module.css'

export const MoreScreen = observer(function MoreScreen() {
  const user = getQuickProfile()
  const name = user?.profile?.name
  return (
    <main className={layout.page}>
      <QELButton className={`${layout.card} ${styles.profile}`} onPress={() => QELNavigator.push('MyProfile')}>
        <AppAvatar photo={getUserProfileImage()} name={name} />
        <span className={styles.texts}>
          <strong className={styles.dealer}>{user?.dealerName}</strong>
          <span>{name}</span>
          <span className={styles.link}>View My Profile</span>
        </span>
        <ChevronRight className={styles.arrow} size={20} />
      </QELButton>
      <MoreMenu />
    </main>
  )
})
