import type { LucideIcon } from 'lucide-react'
import type { Ref } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppPickInput.module.css'
import frames from './inputFrame.module.css'

interface AppPickInputProps {
  /** Named by the element that has this id with `-label`, followed by what is chosen. */
  readonly id: string
  readonly text: string
  readonly placeholder?: string
  readonly icon?: LucideIcon
  /** For a text that is longer than the field beside another one: it takes the icon's room, in smaller letters. */
  readonly isTight?: boolean
  readonly onPress: () => unknown
  readonly disabled?: boolean
  readonly 'aria-describedby'?: string
  readonly ref?: Ref<HTMLButtonElement>
}

/** Looks like the other inputs of a form, and opens a picker. */
export function AppPickInput({ id, text, placeholder, icon: Icon, isTight, ...button }: AppPickInputProps) {
  return (
    <QELButton
      id={id}
      className={`${frames.frame} ${styles.input} ${isTight ? styles.tight : ''}`}
      scaleFactor={0.1}
      aria-haspopup="dialog"
      aria-labelledby={`${id}-label ${id}`}
      {...button}
    >
      <span className={text ? styles.text : styles.placeholder}>{text || placeholder}</span>
      {Icon && !isTight && <Icon className={styles.icon} size={20} />}
    </QELButton>
  )
}
