import { useState } from 'react'
import { wait } from '../../qel/core/QELCodeUtil'
import { AppRedButton } from '../buttons/AppRedButton'
import { showCustomError, showSessionExpired, showVersionOutdated, whileLoading } from './ViewBloc'

export function Loading() {
  return <AppRedButton onPress={() => whileLoading(() => wait(1500))}>Load</AppRedButton>
}

export function CustomError() {
  return <AppRedButton onPress={() => showCustomError('API Error', 'Please try again later.')}>Fail</AppRedButton>
}

export function SessionExpired() {
  const [logins, setLogins] = useState(0)
  const fail = () => {
    const toLogin = () => setLogins((count) => count + 1)
    showSessionExpired(toLogin)
    showSessionExpired(toLogin)
    showVersionOutdated()
  }
  return <AppRedButton onPress={fail}>Logins: {logins}</AppRedButton>
}

export function VersionOutdated() {
  return <AppRedButton onPress={showVersionOutdated}>Outdated</AppRedButton>
}
