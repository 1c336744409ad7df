import styles from './AppSwitch.module.css'

interface AppSwitchProps {
  readonly label: string
  readonly value: boolean
  readonly onChange: (value: boolean) => unknown
}

/**
 * Turns something on or off at once, without a form around it. It stands at the end of its row, and says in words what its
 * colors alone would leave open.
 */
export function AppSwitch({ label, value, onChange }: AppSwitchProps) {
  return (
    <span className={styles.switch}>
      <span className={value ? styles.on : styles.off} aria-hidden>
        {value ? 'ON' : 'OFF'}
      </span>
      <input
        type="checkbox"
        role="switch"
        className={styles.track}
        aria-label={label}
        aria-checked={value}
        checked={value}
        onChange={(event) => onChange(event.target.checked)}
      />
    </span>
  )
}
