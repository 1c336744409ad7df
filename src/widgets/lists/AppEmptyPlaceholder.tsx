import emptyList from '../../assets/pictures/emptyList.svg'
import styles from './AppEmptyPlaceholder.module.css'

/** What a list without rows says. */
export function AppEmptyPlaceholder({ text }: { text: string }) {
  return (
    <div className={styles.notice}>
      <img src={emptyList} alt="" width={140} />
      <p>{text}</p>
    </div>
  )
}
