import { KeyRound, Signature } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { FileAttachmentBean } from '../../model/FileAttachmentBean'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { tell } from '../../qel/ui/SpokenText'
import { clearProfileImage, getUserProfileImage, updateUserProfileImage } from '../../user/ProfileImage'
import { getQuickProfile } from '../../user/UserBloc'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppActionPane, AppActionRow } from '../../widgets/cards/AppActionPane'
import { AppDetail } from '../../widgets/cards/AppDetail'
import { toast } from '../../widgets/dialogs/toast'
import layout from '../../widgets/layout.module.css'
import { AppAvatar } from '../../widgets/pictures/AppAvatar'
import styles from './MyProfileScreen.module.css'
import { NotificationPreference } from './NotificationPreference'
import { showEnterNRIC } from './showEnterNRIC'

export const MyProfileScreen = observer(function MyProfileScreen() {
  const user = getQuickProfile()
  const profile = user?.profile
  return (
    <AppScreen screenCode="MyProfile" light title="My Profile">
      <main className={layout.page}>
        <div className={styles.photo}>
          <AppAvatar
            size={100}
            photo={getUserProfileImage()}
            name={profile?.name}
            onSelect={keepPhoto}
            onRemove={removePhoto}
          />
          <p className={styles.hint}>Tap on photo to change / remove</p>
        </div>
        <dl className={`${layout.card} ${layout.dividedColumn} ${layout.details}`}>
          <AppDetail label="Name" text={profile?.name} />
          <AppDetail label="Email Address" text={profile?.email} />
          <AppDetail label="Dealer" text={user?.dealerName} />
        </dl>
        <AppActionPane>
          <AppActionRow icon={Signature} onPress={showEnterNRIC}>
            Add / Update Signature &gt;
          </AppActionRow>
          <AppActionRow icon={KeyRound} onPress={() => QELNavigator.push('ChangePassword')}>
            Change Password &gt;
          </AppActionRow>
          <NotificationPreference />
        </AppActionPane>
      </main>
    </AppScreen>
  )
})

async function keepPhoto(photo: FileAttachmentBean): Promise<void> {
  const { success, message } = await updateUserProfileImage(photo)
  if (success) tell('Photo changed')
  else toast(message ?? '')
}

async function removePhoto(): Promise<void> {
  await clearProfileImage()
  tell('Photo removed')
}
