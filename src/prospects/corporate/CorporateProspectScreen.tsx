import type { Screens } from '../../screens'
import { toastFault } from '../../widgets/dialogs/toast'
import type { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { ProspectForm } from '../ProspectForm'
import { CorporateProspectBean } from './CorporateProspectBean'
import { getEditCorporateProspectBean, saveNewCorporateProspect } from './CorporateProspectBloc'
import { CorporateProspectFields } from './CorporateProspectFields'

/** The form of a company that may buy cars, new or to be changed. */
export function CorporateProspectScreen({ leadId }: Screens['CorporateProspect']) {
  return (
    <ProspectForm
      screenCode="Corporate Prospect"
      title="Add Corporate Prospect"
      leadId={leadId}
      makeNew={() => new CorporateProspectBean()}
      read={getEditCorporateProspectBean}
      isComplete={isComplete}
      save={saveNewCorporateProspect}
    >
      {(bean) => <CorporateProspectFields bean={bean} />}
    </ProspectForm>
  )
}

/** What the bean misses is told by name, whatever else is wrong on the form. */
function isComplete(bean: CorporateProspectBean, check: AppFormCheck): boolean {
  const isFilled = check.validate()
  const { success, message } = bean.validate()
  if (!success || !isFilled) toastFault(message || 'Please fill in all the required details')
  return success && isFilled
}
