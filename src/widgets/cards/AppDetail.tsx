import { Fragment } from 'react'
import { keepAmounts } from '../keepAmounts'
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
        {breakable(text || '-')}
      </dd>
    </div>
  )
}

/** A long mail address breaks behind its "@". */
function breakable(text: string) {
  const [first, ...others] = keepAmounts(text).split('@')
  return [
    first,
    ...others.map((part, index) => (
      <Fragment key={index}>
        @<wbr />
        {part}
      </Fragment>
    )),
  ]
}
