import type { ReactNode } from 'react'
import noConnection from '../../assets/pictures/noConnection.svg'
import somethingWrong from '../../assets/pictures/somethingWrong.svg'
import { NO_CONNECTION } from '../../qel/web/QELConnection'
import styles from './AppNotice.module.css'

interface AppNoticeProps {
  readonly text: string
  /** The button for what can be done about it. */
  readonly children?: ReactNode
}

/** Stands where a page, a document or a record cannot be shown. */
export function AppNotice({ text, children }: AppNoticeProps) {
  return (
    <div className={styles.notice}>
      <img src={text === NO_CONNECTION ? noConnection : somethingWrong} alt="" width={160} />
      <p role="alert" className={styles.text}>
        {text}
      </p>
      {children}
    </div>
  )
}
