import { observer } from 'mobx-react-lite'
import { FormSection } from '../../forms/FormSection'
import { isYes } from '../../forms/recordFields'
import { getCarUsagePeriod, getVehicleOwnership } from '../../masterdata/surveyLists'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { bind } from '../../widgets/fields/bind'
import { BrandModelFields } from '../BrandModelFields'
import { YesNoField } from '../YesNoField'
import type { IndividualProspectBean } from './IndividualProspectBean'

/** What the person drives, and has driven before. */
export const VehicleSection = observer(function VehicleSection({ bean }: { bean: IndividualProspectBean }) {
  return (
    <FormSection title="VEHICLE PROFILE">
      <YesNoField label="Are you driving a vehicle currently?" {...bind(bean, 'currentlyDriving')} />
      {isYes(bean.currentlyDriving) && (
        <>
          <AppCustomDropdown
            label="If yes, is this your:"
            mandatory
            placeholder="Select Ownership"
            list={getVehicleOwnership}
            {...bind(bean, 'currentVehicleOwnership')}
          />
          <p>What brand &amp; model are you currently driving?</p>
          <BrandModelFields bean={bean} brand="currentVehicleBrand" model="currentVehicleModel" mandatory withSearch />
          <AppCustomDropdown
            label="How long have you been driving this vehicle?"
            mandatory
            placeholder="Select Period"
            list={getCarUsagePeriod}
            {...bind(bean, 'currentUsagePeriod')}
          />
        </>
      )}
      <YesNoField
        label="Have you purchase another vehicle before you change to current vehicle?"
        {...bind(bean, 'hasPurchasedBefore')}
      />
      {isYes(bean.hasPurchasedBefore) && (
        <>
          <p>If yes, what is the brand &amp; model?</p>
          <BrandModelFields bean={bean} brand="previousBrand" model="previousModel" mandatory withSearch />
          <AppCustomDropdown
            label="How long did you own this car?"
            mandatory
            placeholder="Select Period"
            list={getCarUsagePeriod}
            {...bind(bean, 'previousUsagePeriod')}
          />
        </>
      )}
    </FormSection>
  )
})
