import { observer } from 'mobx-react-lite'
import { atMost } from '../../forms/atMost'
import { FormSection } from '../../forms/FormSection'
import { mentionsOthers, mustSpecify } from '../../forms/others'
import { isYes } from '../../forms/recordFields'
import { getLeasingCompanies } from '../../masterdata/companyLists'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import { YesNoField } from '../YesNoField'
import type { CorporateProspectBean } from './CorporateProspectBean'

export const Leasing = observer(function Leasing({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="LEASING">
      <YesNoField label="Currently Leasing" {...bind(bean, 'currentlyLeasing')} />
      {isYes(bean.currentlyLeasing) && (
        <AppCustomDropdown
          label="Leasing Company"
          mandatory
          list={getLeasingCompanies}
          {...bind(bean, 'leasingCompany')}
        />
      )}
      {mentionsOthers(bean.leasingCompany) && (
        <AppCustomInputField
          label="Other Leasing Company"
          placeholder="Enter other leasing company"
          mandatory={mustSpecify(bean.leasingCompany)}
          showIcon
          {...atMost(50)}
          {...bind(bean, 'otherLeasingCompany')}
        />
      )}
      <YesNoField label="Prefer Leasing" {...bind(bean, 'preferLeasing')} />
    </FormSection>
  )
})
