import { CircleAlert, CirclePlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { QELImage } from '../../qel/media/QELImage'
import { QELButton } from '../../qel/ui/QELButton'
import { useFormField } from '../fields/AppFormCheck'
import { type Live, read } from '../fields/bind'
import styles from './AppVehicleModelSelectionCard.module.css'

interface AppVehicleModelSelectionCardProps {
  readonly model: Live<{ readonly name: string; readonly picture: string } | null>
  /** Opens the model picker. */
  readonly onPress: () => unknown
}

/** Shows the vehicle model that a form is about. A tap chooses another. */
export const AppVehicleModelSelectionCard = observer(function AppVehicleModelSelectionCard(
  props: AppVehicleModelSelectionCardProps,
) {
  const model = read(props.model)
  const button = useRef<HTMLButtonElement>(null)
  useFormField(model !== null, button) // who has chosen none is led here
  return (
    <QELButton
      ref={button}
      className={styles.card}
      scaleFactor={0.2}
      aria-label={model ? `Vehicle Model ${model.name}` : 'Choose Vehicle Model'}
      aria-haspopup="dialog"
      onPress={props.onPress}
    >
      <span className={styles.state} data-shown={!model}>
        <CirclePlus size={32} />
        Choose Vehicle Model
      </span>
      <span className={styles.state} data-shown={model !== null}>
        {model && (
          <QELImage
            address={model.picture}
            alt=""
            fit="contain"
            errorWidget={
              <span className={styles.missing}>
                <CircleAlert size={48} />
                <strong>{model.name}</strong>
              </span>
            }
          />
        )}
      </span>
    </QELButton>
  )
})
