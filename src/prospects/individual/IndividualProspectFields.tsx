import { useContext, useEffect } from 'react'
import { FormSection } from '../../forms/FormSection'
import { PostcodeFields } from '../../forms/PostcodeFields'
import { getIncomeRange } from '../../masterdata/personLists'
import { usePageStands } from '../../qel/ui/usePageStands'
import { isCSM } from '../../user/UserBloc'
import { AppFormContext } from '../../widgets/fields/AppFormCheck'
import { bind } from '../../widgets/fields/bind'
import { AppFormTips } from '../../widgets/notices/AppFormTips'
import { CheckingDropdown } from './CheckingDropdown'
import type { IndividualProspectBean } from './IndividualProspectBean'
import { PreferencesSection, PurchaseSection, TestDriveSection } from './IntentionSections'
import { PersonalSection } from './PersonalSection'
import { VehicleSection } from './VehicleSection'

export function IndividualProspectFields({ bean }: { bean: IndividualProspectBean }) {
  const check = useContext(AppFormContext)
  const isWhole = usePageStands() || bean.isEdit // a stored contact may be saved at once, and is judged as a whole
  // Whoever opens a stored contact sees at once what is still to be asked.
  useEffect(() => {
    if (bean.isEdit) check?.judge()
  }, [check, bean])
  return (
    <>
      {!bean.isEdit && <AppFormTips text="Add a new prospect by completing all the required fields below." />}
      <PersonalSection bean={bean} />
      <FormSection title="ADDRESS">
        <PostcodeFields place={bean} />
      </FormSection>
      <FormSection>
        <CheckingDropdown label="Monthly Income" mandatory list={getIncomeRange} {...bind(bean, 'monthlyIncome')} />
      </FormSection>
      {isWhole && (
        <>
          <VehicleSection bean={bean} />
          <PurchaseSection bean={bean} />
          {!isCSM() && <TestDriveSection bean={bean} />}
          <PreferencesSection bean={bean} />
        </>
      )}
    </>
  )
}
