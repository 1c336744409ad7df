import type { LucideIcon } from 'lucide-react'
import { QELButton } from '../qel/ui/QELButton'
import styles from './ChoiceCard.module.css'

interface ChoiceCardProps {
  readonly prompt: string
  readonly choices: readonly { readonly icon: LucideIcon; readonly text: string; readonly onPress: () => unknown }[]
}

/** The card of a dialog that asks for one of a few ways to go on. */
export function ChoiceCard({ prompt, choices }: ChoiceCardProps) {
  return (
    <div className={styles.card}>
      <p className={styles.prompt}>{prompt}</p>
      {choices.map(({ icon: Icon, text, onPress }) => (
        <QELButton key={text} className={styles.choice} onPress={onPress}>
          <Icon className={styles.icon} size={22} />
          {text}
        </QELButton>
      ))}
    </div>
  )
}
