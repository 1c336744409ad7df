import type { Screens } from '../../screens'
import { toastFault } from '../../widgets/dialogs/toast'
import type { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { ProspectForm } from '../ProspectForm'
import { IndividualProspectBean } from './IndividualProspectBean'
import { getEditIndividualProspectBean, saveNewIndividualProspect } from './IndividualProspectBloc'
import { IndividualProspectFields } from './IndividualProspectFields'
import { problemOf } from './problemOf'

/** The form of a person who may buy a car. */
export function IndividualProspectScreen({ leadId }: Screens['IndividualProspect']) {
  return (
    <ProspectForm
      screenCode="Individual Prospect"
      title={leadId ? 'Edit Prospect' : 'Add Individual Prospect'}
      leadId={leadId}
      makeNew={() => new IndividualProspectBean()}
      read={getEditIndividualProspectBean}
      isComplete={isComplete}
      save={saveNewIndividualProspect}
    >
      {(bean) => <IndividualProspectFields bean={bean} />}
    </ProspectForm>
  )
}

/** The fields judge; a message names the first thing to do. */
function isComplete(bean: IndividualProspectBean, check: AppFormCheck): boolean {
  if (check.validate()) return true
  const problem = problemOf(bean)
  if (problem) toastFault(problem)
  return false
}
