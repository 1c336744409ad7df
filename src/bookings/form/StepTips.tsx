import { AppFormTips } from '../../widgets/notices/AppFormTips'

/** What stands above the fields of a step. */
export function StepTips() {
  return <AppFormTips text={'Please complete the fields below.\nPress Next to proceed to the next step'} />
}
