import { observer } from 'mobx-react-lite'
import { FormSection } from '../../forms/FormSection'
import { isYes } from '../../forms/recordFields'
import * as lists from '../../masterdata/surveyLists'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppMultiSelectionFormField } from '../../widgets/fields/AppMultiSelectionFormField'
import { bind } from '../../widgets/fields/bind'
import { YesNoField } from '../YesNoField'
import type { IndividualProspectBean } from './IndividualProspectBean'

interface SectionProps {
  readonly bean: IndividualProspectBean
}

/** What the person means to buy, and when. */
export function PurchaseSection({ bean }: SectionProps) {
  return (
    <FormSection title="PURCHASE INTENTION">
      <AppCustomDropdown
        label="Intend to Replace/Purchase Within"
        mandatory
        placeholder="Select Period"
        list={lists.getReplacePeriod}
        {...bind(bean, 'replacePeriod')}
      />
      <AppCustomDropdown
        label="Type of Next Purchase"
        mandatory
        list={lists.getTypeOfPurchase}
        {...bind(bean, 'typeOfPurchase')}
      />
      <AppMultiSelectionFormField
        label="Interested Models"
        list={lists.getInterestedModels}
        {...bind(bean, 'interestedModels')}
      />
    </FormSection>
  )
}

export const TestDriveSection = observer(function TestDriveSection({ bean }: SectionProps) {
  const isDeclined = bean.testDrivePref !== null && !isYes(bean.testDrivePref)
  return (
    <FormSection title="TEST DRIVE">
      <YesNoField label="Would you like to proceed with a test drive?" {...bind(bean, 'testDrivePref')} />
      {isDeclined && (
        <AppCustomDropdown
          label="Reason for not proceeding with test drive"
          mandatory
          placeholder="Select Reason"
          list={lists.getTestDrivePrefReasons}
          {...bind(bean, 'testDrivePrefReason')}
        />
      )}
    </FormSection>
  )
})

/** Why the person buys, and why here. */
export function PreferencesSection({ bean }: SectionProps) {
  return (
    <FormSection title="PREFERENCES">
      <AppMultiSelectionFormField
        label="Intentions of Purchase"
        list={lists.getPurchaseIntentions}
        {...bind(bean, 'purchaseIntentions')}
      />
      <AppMultiSelectionFormField
        label="Factors of Purchase"
        list={lists.getPurchaseFactors}
        {...bind(bean, 'purchaseFactors')}
      />
      <AppCustomDropdown
        label="Knowing Kavro through"
        mandatory
        list={lists.getKnowThrough}
        {...bind(bean, 'knowThrough')}
      />
    </FormSection>
  )
}
