import { observer } from 'mobx-react-lite'
import { atMost } from '../../forms/atMost'
import { FormRows } from '../../forms/FormRows'
import { FormSection } from '../../forms/FormSection'
import { mentionsOthers } from '../../forms/others'
import { getCompanyIndustry } from '../../masterdata/companyLists'
import { sortAlphabetically } from '../../model/sortAlphabetically'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import { AppCustomDatePickerDialog, type DateRange } from '../../widgets/pickers/AppCustomDatePickerDialog'
import { CompanySubsidiaryBean } from './CompanySubsidiaryBean'
import type { CorporateProspectBean } from './CorporateProspectBean'

const industries = async () => sortAlphabetically(await getCompanyIndustry())

export const CompanyInfo = observer(function CompanyInfo({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="COMPANY INFO">
      <AppCustomInputField
        label="Company Name"
        placeholder="Enter your company name"
        mandatory
        allCaps
        {...atMost(50)}
        {...bind(bean, 'companyName')}
      />
      <AppCustomInputField
        label="Company Subsidiaries"
        placeholder="Enter your company subsidiaries"
        allCaps
        maxLength={70}
        {...bind(bean, 'companySubsidiaries')}
      />
      <FormRows
        noun="subsidiary"
        rows={bean.otherSubsidiaries}
        keyOf={({ id }) => id}
        makeRow={() => new CompanySubsidiaryBean()}
      >
        {(subsidiary) => (
          <AppCustomInputField
            label="Subsidiaries"
            placeholder="Enter subsidiary"
            mandatory
            showIcon={false}
            maxLength={70}
            {...bind(subsidiary, 'value')}
          />
        )}
      </FormRows>
      <AppCustomInputField
        label="Company Registration No."
        placeholder="Enter your company registration no."
        mandatory
        allCaps
        {...atMost(20)}
        {...bind(bean, 'companyRegistrationNo')}
      />
      <div className={layout.pair}>
        <AppCustomInputField
          label="Manpower"
          placeholder="Enter your manpower"
          isDigit
          maxLength={10}
          {...bind(bean, 'manpower')}
        />
        <AppCustomDatePickerDialog
          label="Fiscal Year"
          mandatory
          showIcon={false}
          range
          value={() => fiscalYearOf(bean)}
          onChange={({ start, end }) => Object.assign(bean, { fiscalYearStart: start, fiscalYearEnd: end })}
        />
      </div>
      <AppCustomDropdown label="Industry" mandatory list={industries} {...bind(bean, 'industry')} />
      {mentionsOthers(bean.industry) && (
        <AppCustomInputField
          label="Special Industry"
          placeholder="Enter your industry"
          mandatory
          allCaps
          {...bind(bean, 'specialIndustry')}
        />
      )}
    </FormSection>
  )
})

function fiscalYearOf({ fiscalYearStart: start, fiscalYearEnd: end }: CorporateProspectBean): DateRange | null {
  return start && end && { start, end }
}
