import type { ContactBean } from '../../contacts/list/ContactBean'
import styles from './AdviserCard.module.css'

/** What a manager reads first of an adviser's contact. */
export const factsOf = ({ interestedModel, location, typeOfPurchase }: ContactBean) =>
  [
    ['Model Interested:', interestedModel],
    ['Location:', location && <span className={styles.location}>{location.toUpperCase()}</span>],
    ['Type of Purchase:', typeOfPurchase],
  ] as const
