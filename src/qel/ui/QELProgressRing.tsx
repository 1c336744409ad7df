import styles from './QELProgressRing.module.css'

interface QELProgressRingProps {
  /** Empty beside what is mere decoration. */
  readonly label?: string
  readonly size?: number
  /** In grey, where many go round at once. */
  readonly quiet?: boolean
  /** Where it answers the user, who has asked for the load itself. */
  readonly atOnce?: boolean
}

/** Goes round while something loads. */
export function QELProgressRing({ label = 'Loading', size = 30, quiet, atOnce }: QELProgressRingProps) {
  return (
    <span
      className={`${styles.spinning} ${quiet ? styles.quiet : ''} ${atOnce ? styles.atOnce : ''}`}
      style={{ width: size, height: size }}
      role="progressbar"
      aria-label={label}
      aria-hidden={!label}
    />
  )
}

/** Closes as `--progress`, set around it, goes from 0 to 1. */
export function QELFillingRing() {
  return (
    <div className={styles.filling} aria-hidden>
      <i />
      <i />
    </div>
  )
}
