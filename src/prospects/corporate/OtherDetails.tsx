import { observer } from 'mobx-react-lite'
import { FormSection } from '../../forms/FormSection'
import { isOthers } from '../../forms/others'
import { getMovingForwardAction } from '../../masterdata/companyLists'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import { YesNoField } from '../YesNoField'
import type { CorporateProspectBean } from './CorporateProspectBean'

export const OtherDetails = observer(function OtherDetails({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="OTHERS">
      <YesNoField label="Kavro Corporate Program Awareness" {...bind(bean, 'corporateProgramAwareness')} />
      <AppCustomInputField
        label="Other Remarks"
        placeholder="Enter other remarks"
        maxLength={200}
        {...bind(bean, 'otherRemark')}
      />
      <AppCustomDropdown
        label="Moving Forward Actions"
        mandatory
        list={getMovingForwardAction}
        {...bind(bean, 'movingForwardAction')}
      />
      {isOthers(bean.movingForwardAction) && (
        <AppCustomInputField
          label="Other Moving Forward Action"
          placeholder="Enter other moving forward action"
          maxLength={50}
          {...bind(bean, 'otherMovingForwardAction')}
        />
      )}
    </FormSection>
  )
})
