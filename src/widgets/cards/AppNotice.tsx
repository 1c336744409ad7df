import type { ReactNode } from 'react'
import somethingWrong from '../../assets/pictures/somethingWrong.svg'
import styles from './AppNotice.module.css'

interface AppNoticeProps {
  readonly text: string
  readonly picture?: string
  /** The button for what can be done about it. */
  readonly children?: ReactNode
}

/** Stands where a page, a document or a record cannot be shown. */
export function AppNotice({ text, picture = somethingWrong, children }: AppNoticeProps) {
  return (
    <div className={styles.notice}>
      <img src={picture} alt="" width={160} />
      <p role="alert" className={styles.text}>
        {text}
      </p>
      {children}
    </div>
  )
}
