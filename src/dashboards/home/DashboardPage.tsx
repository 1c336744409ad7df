import { Moon, Sun } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { getTagLine } from '../../masterdata/getTagLine'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELSwipeRefresh } from '../../qel/ui/QELSwipeRefresh'
import { hasConnection } from '../../qel/web/QELConnection'
import { getUserProfileImage } from '../../user/ProfileImage'
import { getQuickProfile } from '../../user/UserBloc'
import { showCustomError } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { AppAvatar } from '../../widgets/pictures/AppAvatar'
import styles from './DashboardPage.module.css'
import { GreetingType, getGreeting } from './GreetingType'
import type { HomeBloc } from './HomeBloc'
import { MonthFigures } from './MonthFigures'

interface DashboardPageProps {
  readonly home: HomeBloc
  /** Says that the greeting leads to the profile, where nothing else on the page does. */
  readonly namesProfile?: boolean
  /** The user has another tab for it. */
  readonly onTabChange?: (tab: number) => void
  /** What stands below the month's figures. */
  readonly children: ReactNode
}

/** A home page: the greeting under the sky of the hour, the month's figures, and what the role works with. */
export const DashboardPage = observer(function DashboardPage(props: DashboardPageProps) {
  const { home, namesProfile, onTabChange, children } = props
  const scroller = useRef<HTMLElement>(null)
  const greeting = getGreeting(home.choice.now)
  return (
    <main
      ref={scroller}
      className={`${layout.page} ${styles.page} ${styles[greeting.name]} ${greeting.isDark ? styles.dark : ''}`}
    >
      <QELSwipeRefresh scroller={scroller} canRefresh onRefresh={() => refresh(home)}>
        <div className={styles.content}>
          <header className={styles.greeting}>
            <TagLine />
            <Greeting greeting={greeting} namesProfile={namesProfile} />
          </header>
          <MonthFigures home={home} onTabChange={onTabChange} />
          {children}
        </div>
      </QELSwipeRefresh>
    </main>
  )
})

async function refresh(home: HomeBloc): Promise<boolean> {
  if (await hasConnection()) return home.refresh()
  showCustomError('No Internet Connection', 'No Internet Connection found. Please try again.')
  return false
}

function TagLine() {
  const [text, setText] = useState('')
  useEffect(() => {
    getTagLine().then(setText)
  }, [])
  return <p className={styles.tagLine}>{text}</p>
}

interface GreetingProps {
  readonly greeting: GreetingType
  readonly namesProfile?: boolean
}

const Greeting = observer(function Greeting({ greeting, namesProfile }: GreetingProps) {
  const user = getQuickProfile()
  const name = user?.profile?.name
  const Weather = greeting === GreetingType.NIGHT ? Moon : Sun
  return (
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
  )
})
