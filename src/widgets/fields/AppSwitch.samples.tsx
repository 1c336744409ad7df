import { useState } from 'react'
import { AppSwitch } from './AppSwitch'

export function Off() {
  const [value, setValue] = useState(false)
  return <AppSwitch label="Notifications" value={value} onChange={setValue} />
}

export function On() {
  const [value, setValue] = useState(true)
  return <AppSwitch label="Notifications" value={value} onChange={setValue} />
}
