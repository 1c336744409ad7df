import { observer } from 'mobx-react-lite'
import { FormRows } from '../../forms/FormRows'
import { FormSection } from '../../forms/FormSection'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import { BrandModelFields } from '../BrandModelFields'
import type { CorporateProspectBean } from './CorporateProspectBean'
import { newVehicle } from './newVehicle'

const MOST_ROWS = 5

/** The cars that the company has. */
export const VehicleDetails = observer(function VehicleDetails({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="VEHICLE DETAILS">
      <BrandModelFields bean={bean} brand="brand" model="model" modelLabel="Models" />
      <FormRows
        noun="vehicle"
        rows={bean.vehicles}
        keyOf={({ id }) => id}
        makeRow={() => newVehicle(bean.vehicles)}
        most={MOST_ROWS}
      >
        {(vehicle) =>
          vehicle.isOther ? (
            <AppCustomInputField
              label="Other Brand And Model"
              placeholder="Enter other brand and model"
              maxLength={200}
              {...bind(vehicle, 'otherBrandsModel')}
            />
          ) : (
            <BrandModelFields bean={vehicle} brand="brand" model="model" />
          )
        }
      </FormRows>
    </FormSection>
  )
})
