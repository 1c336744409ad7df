import { Camera, CirclePlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { AppImageBean } from '../../model/AppImageBean'
import { identityFieldOf } from '../../model/BookingJPJOwnerCategory'
import { QELButton } from '../../qel/ui/QELButton'
import type { BookingBean } from '../BookingBean'
import { isBack } from '../bookingRows'
import styles from './IdentityCardPanel.module.css'
import { EmptySide, IdentityCardSide } from './IdentityCardSide'
import { type IdentityCard, showIdentityCardDialog } from './showIdentityCardDialog'

/** Where both sides of the buyer's identity card are photographed, and shown once they are. */
export const IdentityCardPanel = observer(function IdentityCardPanel({ booking }: { booking: BookingBean }) {
  const { nricFront: front, nricBack: back } = booking
  const { name, nameAlt } = identityFieldOf(booking.jpjOwnerCategory)
  const scan = async () => {
    const put = (card: IdentityCard) => Object.assign(booking, { nricFront: card.front, nricBack: card.back })
    const stored = { front, back }
    // Each photo counts at once: the camera can end the app when the next one is taken.
    put((await showIdentityCardDialog(stored, nameAlt, put)) ?? stored)
  }
  // Of a booking that came back the server keeps the side that is not photographed anew.
  const isNew = !isBack(booking)
  const side = (image: AppImageBean | null, label: string) =>
    image ? (
      <IdentityCardSide image={image} name={`${label} of ${nameAlt}`} />
    ) : (
      <EmptySide
        name={`Scan the ${label.toLowerCase()} of ${nameAlt}${isNew ? ': picture missing' : ''}`}
        onPress={scan}
      >
        {isNew && <Camera size={24} />}
      </EmptySide>
    )
  return (
    <section aria-label={`${name} Photo`}>
      <h3 className={styles.title}>{name} Photo</h3>
      {front || back ? (
        <div className={styles.panel}>
          {side(front, 'Front')}
          {side(back, 'Back')}
          <QELButton className={styles.again} aria-label={`Scan ${name}`} onPress={scan}>
            <Camera size={20} />
          </QELButton>
        </div>
      ) : (
        <QELButton className={`${styles.panel} ${styles.scan}`} scaleFactor={0.1} onPress={scan}>
          <CirclePlus size={24} />
          Scan {name}
        </QELButton>
      )}
    </section>
  )
})
