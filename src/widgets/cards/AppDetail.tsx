import styles from './AppDetail.module.css'

interface AppDetailProps {
  readonly label: string
  /** A dash stands for one that is missing. */
  readonly text: string | null | undefined
  /** Tells a status apart. */
  readonly color?: string
}

/** One fact of a record, in a `dl`. */
export function AppDetail({ label, text, color }: AppDetailProps) {
  return (
    <div className={styles.detail}>
      <dt>{label}</dt>
      <dd className={styles.text} style={{ color }}>
        {/* An amount stays with its currency. */}
        {text?.replace(/\bRM (?=\d)/g, 'RM\u00a0') || '-'}
      </dd>
    </div>
  )
}
