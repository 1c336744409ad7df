import comingSoon from '../../assets/pictures/comingSoon.svg'
import styles from './AppComing.module.css'

/** Stands where a later feature will be. */
export function AppComing({ text }: { text: string }) {
  return (
    <div className={styles.notice}>
      <img src={comingSoon} alt="" width={240} height={176} />
      <p className={styles.text}>{text}</p>
    </div>
  )
}
