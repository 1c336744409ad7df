import { useState } from 'react'
import { useInFront } from '../../qel/ui/InFront'
import type { Screens } from '../../screens'
import { TeamPages } from './TeamPages'

/** The team as a tab of the manager's home. It asks for nothing before somebody looks at it. */
export function TeamPerformanceTab({ month }: Screens['TeamPerformanceTab']) {
  const isInFront = useInFront()
  const [shown, show] = useState<typeof month | undefined>(undefined)
  if (isInFront && shown !== month) show(month)
  return shown !== undefined && <TeamPages month={shown} />
}
