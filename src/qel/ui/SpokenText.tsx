import { observable, reaction, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { delay } from '../core/QELCodeUtil'
import styles from './SpokenText.module.css'

const spoken = observable.box('')
let callOffNewest = () => {}

const PAUSE = 700
const READ_OUT = 5000

/**
 * Has a screen reader say what others see change. Of texts that follow each other, as at every key, only the last is said.
 * The returned function calls it off.
 */
export function tell(text: string): () => void {
  callOffNewest()
  const show = (shown: string) => runInAction(() => spoken.set(shown))
  show('') // a text is said again only when it comes again
  const callOff = delay(PAUSE, () => {
    show(text)
    callOffNewest = delay(READ_OUT, () => show(''))
  })
  callOffNewest = callOff
  return callOff
}

/** Tells what is made of a bean, such as a total, whenever it is another one. */
export function useTold(read: () => string): void {
  const text = useEffectEvent(read)
  useEffect(() => reaction(() => text(), tell), [])
}

/** The place that a screen reader watches. No dialog silences it. */
export const SpokenText = observer(function SpokenText() {
  return (
    <div aria-live="polite" className={styles.text}>
      {spoken.get()}
    </div>
  )
})
