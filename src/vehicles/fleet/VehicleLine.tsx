import { CarFront, CircleAlert } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELImage } from '../../qel/media/QELImage'
import { useCarNames } from '../price/useCarNames'
import type { VehicleBean } from '../price/VehicleBean'
import styles from './VehicleLine.module.css'

/** Which car a record is about: its picture, model, variant and colour. */
export const VehicleLine = observer(function VehicleLine({ vehicle }: { vehicle: VehicleBean }) {
  const { picture, model, variant, color } = useCarNames(vehicle)
  return (
    <div className={styles.car}>
      <div className={styles.picture}>
        <QELImage
          address={picture ?? ''}
          alt=""
          fit="contain"
          errorWidget={
            picture === null ? (
              <CarFront className={styles.missing} size={40} />
            ) : (
              <CircleAlert className={styles.missing} size={24} />
            )
          }
        />
      </div>
      <div className={styles.facts}>
        <strong className={styles.model}>{model || '-'}</strong>
        <span>{variant || '-'}</span>
        <span className={styles.color}>{color}</span>
      </div>
    </div>
  )
})
