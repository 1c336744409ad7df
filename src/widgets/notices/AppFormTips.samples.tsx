import { AppFormTips } from './AppFormTips'

export function Step() {
  return <AppFormTips text={'Please complete the fields below.\nPress Next to proceed to the next step'} />
}
