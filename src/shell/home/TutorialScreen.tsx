import { useState } from 'react'
import add from '../../assets/pictures/tutorialAdd.svg'
import cars from '../../assets/pictures/tutorialCars.svg'
import contacts from '../../assets/pictures/tutorialContacts.svg'
import home from '../../assets/pictures/tutorialHome.svg'
import offline from '../../assets/pictures/tutorialOffline.svg'
import { QELScreen } from '../../qel/ui/QELScreen'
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
  return (
    <QELScreen screenCode="Tutorial" overlayStyle={overlay}>
      <AppSwipePages selected={current} onSelect={setCurrent}>
        {PAGES.map(({ picture, title, text }) => (
          <main key={title} className={styles.page}>
            <img className={styles.picture} src={picture} alt="" />
            <h1 className={styles.title}>{title}</h1>
            <p className={styles.text}>{text}</p>
          </main>
        ))}
      </AppSwipePages>
      <div className={styles.dots} aria-hidden>
        {PAGES.map(({ title }, index) => (
          <span key={title} className={`${styles.dot} ${index === current ? styles.current : ''}`} />
        ))}
      </div>
      <AppBottomNavigationBarSingleButton
        label={isLast ? 'Dismiss' : 'Next'}
        onPress={isLast ? openHome : () => setCurrent(current + 1)}
      />
    </QELScreen>
  )
}
