import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { showMobileNoMoreActionDialog } from './showMobileNoMoreActionDialog'

export function WithNumber() {
  return <AppRedButton onPress={() => showMobileNoMoreActionDialog('(+60)12-345 6789')}>Call or write</AppRedButton>
}

export function WithoutNumber() {
  return <AppRedButton onPress={() => showMobileNoMoreActionDialog(null)}>No number</AppRedButton>
}
