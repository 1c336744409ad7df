import type { LucideIcon } from 'lucide-react'
import { type InputHTMLAttributes, type Ref, useId } from 'react'
import styles from './LoginField.module.css'

interface LoginFieldProps extends Omit<InputHTMLAttributes<HTMLInputElement>, 'onChange'> {
  readonly label: string
  readonly icon: LucideIcon
  readonly value: string
  readonly onChange: (text: string) => void
  /** Takes the place of submitting the form with the keyboard's completion key. */
  readonly onEnter?: () => void
  readonly ref?: Ref<HTMLInputElement>
}

/** An underlined field with an icon, as the sign-in screens have them. */
export function LoginField({ label, icon: Icon, onChange, onEnter, ...input }: LoginFieldProps) {
  const id = useId()
  return (
    <div className={styles.field}>
      <label htmlFor={id} className={styles.label}>
        {label}
      </label>
      <div className={styles.line}>
        <Icon size={26} />
        <input
          id={id}
          className={styles.input}
          autoCapitalize="none"
          spellCheck={false}
          onChange={(event) => onChange(event.target.value)}
          onKeyDown={(event) => {
            if (event.key !== 'Enter' || !onEnter) return
            event.preventDefault()
            onEnter()
          }}
          {...input}
        />
      </div>
    </div>
  )
}
