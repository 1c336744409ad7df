import { ArrowRight } from 'lucide-react'
import { QELButton } from '../qel/ui/QELButton'
import layout from '../widgets/layout.module.css'
import styles from './AppNotificationGroupCard.module.css'
import type { NotificationItemBean, NotificationListBean } from './NotificationListBean'

interface AppNotificationGroupCardProps {
  readonly group: NotificationListBean
  readonly onItemTap: (item: NotificationItemBean) => unknown
}

/** The notifications of a time. Those that were not opened yet are tinted. */
export function AppNotificationGroupCard({ group, onItemTap }: AppNotificationGroupCardProps) {
  return (
    <section aria-label={group.groupLabel}>
      <h2 className={styles.label}>{group.groupLabel}</h2>
      <ul className={`${layout.card} ${layout.dividedColumn} ${styles.card}`}>
        {group.items.map((item) => (
          <li key={item.id}>
            <QELButton className={`${styles.row} ${item.isRead ? '' : styles.unread}`} onPress={() => onItemTap(item)}>
              <span className={styles.text}>
                <small className={styles.time}>
                  {item.dateTimeText}
                  {!item.isRead && <span className={layout.unseen}>, unread</span>}
                </small>
                <strong className={styles.title}>{item.title || '-'}</strong>
              </span>
              <ArrowRight className={styles.arrow} size={20} />
            </QELButton>
          </li>
        ))}
      </ul>
    </section>
  )
}
