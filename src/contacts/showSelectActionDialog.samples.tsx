import {
  getContactActionForStatusSelections,
  getContactLeadActionForStatusSelections,
} from '../masterdata/contactMenus'
import { AppRedButton } from '../widgets/buttons/AppRedButton'
import { showSelectActionDialog } from './showSelectActionDialog'
import { showSelectLeadActionDialog } from './showSelectLeadActionDialog'

export function Menu() {
  return (
    <AppRedButton onPress={() => showSelectActionDialog(getContactActionForStatusSelections())}>Change</AppRedButton>
  )
}

export function Outcome() {
  const ask = () => showSelectLeadActionDialog(getContactLeadActionForStatusSelections(), async () => true)
  return <AppRedButton onPress={ask}>Outcome of a call</AppRedButton>
}
