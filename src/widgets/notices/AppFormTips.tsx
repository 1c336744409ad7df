import styles from './AppFormTips.module.css'

/** Tells above a form, or a step of it, what to do there. */
export function AppFormTips({ text }: { text: string }) {
  return <p className={styles.tips}>{text}</p>
}
