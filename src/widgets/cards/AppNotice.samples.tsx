import noConnection from '../../assets/pictures/noConnection.svg'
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
  return <AppNotice picture={noConnection} text="No internet connection found" />
}
