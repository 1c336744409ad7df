import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import add from '../../assets/pictures/tutorialAdd.svg'
import cars from '../../assets/pictures/tutorialCars.svg'
import contacts from '../../assets/pictures/tutorialContacts.svg'
import home from '../../assets/pictures/tutorialHome.svg'
import offline from '../../assets/pictures/tutorialOffline.svg'
import { QELScreen } from '../../qel/ui/QELScreen'
import { leadTo } from '../../qel/ui/useKeptFocus'
import { openHome } from '../../session/AuthenticationBloc'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import styles from './TutorialScreen.module.css'

const PAGES = [
  { picture: home, title: 'Your day at a glance', text: 'Home shows where you stand this month and what comes next.' },
  { picture: add, title: 'Start with the plus', text: 'Add a reminder or a quotation from every tab, with one tap.' },
  { picture: contacts, title: 'Stay close to your customers', text: 'Call them, plan a visit and see what they like.' },
  { picture: cars, title: 'The right car at the right price', text: 'Compare models and work out the loan together.' },
  { picture: offline, title: 'Ready without a signal', text: 'Your lists are on your phone, so they open anywhere.' },
]

export function TutorialScreen() {
  const [current, setCurrent] = useState(0)
  const isLast = current === PAGES.length - 1
  const title = useRef<HTMLHeadingElement>(null)
  const goOn = () => {
    flushSync(() => setCurrent(current + 1))
    leadTo(title.current)
  }
  return (
    <QELScreen screenCode="Tutorial" overlayStyle={overlay}>
      <AppSwipePages selected={current} onSelect={setCurrent}>
        {PAGES.map((page, index) => (
          <main key={page.title} className={styles.page}>
            <img className={styles.picture} src={page.picture} alt="" />
            <h1 ref={index === current ? title : null} className={styles.title}>
              {page.title}
            </h1>
            <p className={styles.text}>{page.text}</p>
          </main>
        ))}
      </AppSwipePages>
      <div className={styles.dots} aria-hidden>
        {PAGES.map(({ title }, index) => (
          <span key={title} className={`${styles.dot} ${index === current ? styles.current : ''}`} />
        ))}
      </div>
      <AppBottomNavigationBarSingleButton label={isLast ? 'Dismiss' : 'Next'} onPress={isLast ? openHome : goOn} />
    </QELScreen>
  )
}
