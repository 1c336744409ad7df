import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { TeamPages } from './TeamPages'

/** The team as a tab of the manager's home. It asks for nothing before somebody looks at it. */
export const TeamPerformanceTab = observer(function TeamPerformanceTab(props: Screens['TeamPerformanceTab']) {
  const isInFront = props.isSelected && QELNavigator.top()?.name === 'Home'
  const [month, setMonth] = useState<typeof props.month | undefined>(undefined)
  if (isInFront && month !== props.month) setMonth(props.month)
  return month !== undefined && <TeamPages month={month} isInFront={isInFront} />
})
