import styles from './AppSwitch.module.css'

interface AppSwitchProps {
  readonly label: string
  readonly value: boolean
  readonly onChange: (value: boolean) => unknown
}

/** Turns something on or off at once, without a form around it. */
export function AppSwitch({ label, value, onChange }: AppSwitchProps) {
  return (
    <input
      type="checkbox"
      role="switch"
      className={styles.switch}
      aria-label={label}
      aria-checked={value}
      checked={value}
      onChange={(event) => onChange(event.target.checked)}
    />
  )
}
