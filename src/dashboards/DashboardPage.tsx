import { Moon, Sun } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import { getTagLine } from '../masterdata/getTagLine'
import { QELButton } from '../qel/ui/QELButton'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { getUserProfileImage } from '../user/ProfileImage'
import { getQuickProfile } from '../user/UserBloc'
import layout from '../widgets/layout.module.css'
import { AppAvatar } from '../widgets/pictures/AppAvatar'
import styles from './DashboardPage.module.css'
import { GreetingType, getGreeting } from './GreetingType'

interface DashboardPageProps {
  /** Says that the greeting leads to the profile, where nothing else on the page does. */
  readonly namesProfile?: boolean
  readonly children: ReactNode
}

/** A home page: the greeting under the sky of the hour, and below it what the role works with. */
export const DashboardPage = observer(function DashboardPage({ namesProfile, children }: DashboardPageProps) {
  const user = getQuickProfile()
  const name = user?.profile?.name
  const greeting = getGreeting(new Date())
  const Weather = greeting === GreetingType.NIGHT ? Moon : Sun
  return (
    <main className={`${layout.page} ${styles.page} ${styles[greeting.name]} ${greeting.isDark ? styles.dark : ''}`}>
      <TagLine />
      <QELButton className={styles.user} onPress={() => QELNavigator.push('MyProfile')}>
        <AppAvatar photo={getUserProfileImage()} name={name} />
        <h2 className={styles.texts}>
          <span>{greeting.text}, </span>
          <strong className={styles.dealer}>{user?.dealerName} </strong>
          <strong className={styles.name}>{name} </strong>
          {namesProfile && <span className={styles.link}>View My Profile &gt;</span>}
        </h2>
        <Weather className={styles.weather} size={40} />
      </QELButton>
      {children}
    </main>
  )
})

function TagLine() {
  const [text, setText] = useState('')
  useEffect(() => {
    getTagLine().then(setText)
  }, [])
  return <p className={styles.tagLine}>{text}</p>
}
