import { NO_CONNECTION } from '../../qel/web/QELConnection'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppNotice } from './AppNotice'

export function WithButton() {
  return (
    <AppNotice text="This booking could not be loaded.">
      <AppRedButton>Try Again</AppRedButton>
    </AppNotice>
  )
}

export function NoConnection() {
  return <AppNotice text={NO_CONNECTION} />
}
