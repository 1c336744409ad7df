import { wait } from '../core/QELCodeUtil'
import { QELButton } from './QELButton'

export function Text() {
  return <QELButton onPress={() => console.info('pressed')}>Gives way under the finger</QELButton>
}

export function Working() {
  return <QELButton onPress={() => wait(1000)}>Ignores taps for a second</QELButton>
}

export function Disabled() {
  return <QELButton disabled>Stays as it is</QELButton>
}
