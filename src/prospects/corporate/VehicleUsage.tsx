import { observer } from 'mobx-react-lite'
import { atMost } from '../../forms/atMost'
import { FormSection } from '../../forms/FormSection'
import { isOthers } from '../../forms/others'
import { getVehicleUsage } from '../../masterdata/companyLists'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppMultiSelectionFormField } from '../../widgets/fields/AppMultiSelectionFormField'
import { bind } from '../../widgets/fields/bind'
import type { CorporateProspectBean } from './CorporateProspectBean'

/** What the company's cars are used for. */
export const VehicleUsage = observer(function VehicleUsage({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="VEHICLE USAGE">
      <AppMultiSelectionFormField
        label="Vehicle Usage"
        mandatory
        list={getVehicleUsage}
        {...bind(bean, 'vehicleUsage')}
      />
      {bean.vehicleUsage.some(isOthers) && (
        <AppCustomInputField
          label="Other Vehicle Usage"
          placeholder="Enter other vehicle usage"
          mandatory
          {...atMost(50)}
          {...bind(bean, 'otherVehicleUsage')}
        />
      )}
    </FormSection>
  )
})
