import { CircleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { formatNumber } from '../../qel/core/QELStringUtil'
import { QELImage } from '../../qel/media/QELImage'
import styles from './ModelSummary.module.css'
import { modelPicture } from './modelPicture'

interface ModelSummaryProps {
  readonly name: string | null
  /** The picture's file name. */
  readonly image: string | null
  readonly price: number
  /** Stands below the price. */
  readonly children?: ReactNode
}

/** A car in a list: what it looks like and from which price on it is sold. */
export function ModelSummary({ name, image, price, children }: ModelSummaryProps) {
  return (
    <span className={styles.summary}>
      <span className={styles.picture}>
        <QELImage
          address={modelPicture(image)}
          alt=""
          fit="contain"
          errorWidget={<CircleAlert className={styles.missing} size={32} />}
        />
      </span>
      <span className={styles.facts}>
        <strong className={styles.name}>{name}</strong>
        <span className={styles.label}>Price starts at</span>
        <strong className={styles.price}>{`RM ${formatNumber(price)}`}</strong>
        {children}
      </span>
    </span>
  )
}
