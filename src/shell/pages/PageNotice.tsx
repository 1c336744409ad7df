import type { ReactNode } from 'react'
import somethingWrong from '../../assets/pictures/somethingWrong.svg'
import styles from './PageNotice.module.css'

/** Stands where a page or document cannot, with what can be done about it. */
export function PageNotice({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <div className={styles.notice}>
      <img src={somethingWrong} alt="" width={160} />
      <p role="alert" className={styles.text}>
        {text}
      </p>
      {children}
    </div>
  )
}
