import { Contact } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { showContactListing } from '../../contacts/showContactListing'
import type { BookingType } from '../../model/BookingType'
import { fadeAway } from '../../qel/ui/fadeAway'
import { QELButton } from '../../qel/ui/QELButton'
import { FleetVehicles } from '../../vehicles/fleet/FleetVehicles'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import { VehiclePicker } from '../../vehicles/price/VehiclePicker'
import { AppCustomSelectionInputField } from '../../widgets/fields/AppCustomSelectionInputField'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import type { QuotationBean } from '../QuotationBean'
import { followBuyer } from './followBuyer'
import styles from './NewQuotationForm.module.css'

const TYPES: readonly BookingType[] = ['NORMAL', 'FLEET']

interface NewQuotationFormProps {
  readonly quotation: QuotationBean
  /** One that the server has keeps its type. */
  readonly isStored: boolean
}

/** Who the quotation is for, and one car or a fleet. What was entered for the other type stays until it is chosen again. */
export const NewQuotationForm = observer(function NewQuotationForm({ quotation, isStored }: NewQuotationFormProps) {
  const { quotationType, vehicle, fleetVehicles } = quotation
  useEffect(() => followBuyer(quotation), [quotation])
  /** The fleet as a whole has the remark that was typed last. */
  const takeRemark = ({ remarks }: VehicleBean, former?: VehicleBean) => {
    if ((remarks || null) !== (former?.remarks || null)) quotation.remark = remarks
  }
  return (
    <>
      <p>Please complete the fields below to generate a new quotation.</p>
      <section className={`${layout.card} ${layout.fields}`}>
        <AppCustomSelectionInputField
          label="Calling Name"
          placeholder="Tap to select contact"
          suffix={Contact}
          select={showContactListing}
          text={() => quotation.contact && '-'}
          {...bind(quotation, 'contact')}
        />
        <fieldset className={styles.types}>
          <legend className={styles.legend}>Type of Quotation</legend>
          {TYPES.map((type) => (
            <QELButton
              key={type}
              className={styles.type}
              aria-pressed={type === quotationType}
              disabled={isStored && type !== quotationType}
              onPress={() => {
                quotation.quotationType = type
              }}
            >
              {type}
            </QELButton>
          ))}
        </fieldset>
      </section>
      <div key={quotationType} ref={fadeAway} className={styles.cars}>
        {quotationType === 'FLEET' ? (
          <>
            <p>Add the required vehicles to the fleet list and proceed by pressing Send.</p>
            <FleetVehicles vehicles={fleetVehicles} type="QUOTATION" terms={quotation} onEntered={takeRemark} />
          </>
        ) : (
          <VehiclePicker vehicle={vehicle} type="QUOTATION" terms={quotation} />
        )}
      </div>
    </>
  )
})
