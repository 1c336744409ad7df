import { CircleAlert } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELImage } from '../../qel/media/QELImage'
import { modelPicture } from '../models/modelPicture'
import type { VehicleBean } from '../price/VehicleBean'
import styles from './VehicleLine.module.css'

/** Which car a record is about: its picture, model, variant and colour. */
export const VehicleLine = observer(function VehicleLine({ vehicle }: { vehicle: VehicleBean }) {
  const { model, variant, color } = vehicle
  return (
    <div className={styles.car}>
      <div className={styles.picture}>
        {model && (
          <QELImage
            address={modelPicture(model.modelGroupImage)}
            alt=""
            fit="contain"
            errorWidget={<CircleAlert className={styles.missing} size={24} />}
          />
        )}
      </div>
      <div className={styles.facts}>
        <strong className={styles.model}>{model?.modelGroupDesc || '-'}</strong>
        <span>{variant?.variant || '-'}</span>
        <span className={styles.color}>{color?.colorDesc}</span>
      </div>
    </div>
  )
})
