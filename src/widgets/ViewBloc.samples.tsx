import { useState } from 'react'
import { wait } from '../qel/core/QELCodeUtil'
import { QELButton } from '../qel/ui/QELButton'
import { showCustomError, showSessionExpired, showVersionOutdated, toast, whileLoading } from './ViewBloc'

export function Toasts() {
  const open = () => {
    toast('Kindly fill in all the fields')
    toast('Kindly fill in all the fields')
    toast('Please add at least one vehicle')
  }
  return <QELButton onPress={open}>Toasts</QELButton>
}

export function Loading() {
  return <QELButton onPress={() => whileLoading(() => wait(1500))}>Load</QELButton>
}

export function CustomError() {
  return <QELButton onPress={() => showCustomError('API Error', 'Please try again later.')}>Fail</QELButton>
}

export function SessionExpired() {
  const [logins, setLogins] = useState(0)
  const fail = () => {
    const toLogin = () => setLogins((count) => count + 1)
    showSessionExpired(toLogin)
    showSessionExpired(toLogin)
    showVersionOutdated()
  }
  return <QELButton onPress={fail}>Logins: {logins}</QELButton>
}

export function VersionOutdated() {
  return <QELButton onPress={showVersionOutdated}>Outdated</QELButton>
}
