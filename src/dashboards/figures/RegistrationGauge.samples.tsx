import { useState } from 'react'
import { DashboardFigureEnt } from '../../api/statistics'
import { RegistrationGauge } from './RegistrationGauge'

const figures = [
  { actual: 6, target: 10 },
  { actual: 0, target: 10 },
  { actual: 12345, target: 10000 },
  { actual: 3, target: 0 },
]

/** A tap shows the next figure. */
export function Known() {
  const [shown, setShown] = useState(0)
  return (
    <RegistrationGauge
      figure={DashboardFigureEnt.newInstance(figures[shown % figures.length])}
      onPress={() => setShown(shown + 1)}
    />
  )
}

export const Unknown = () => <RegistrationGauge figure={null} onPress={() => {}} />
