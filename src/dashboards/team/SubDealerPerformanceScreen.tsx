import { useState } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { isRM } from '../../user/UserBloc'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { PerformanceList } from './PerformanceList'
import { getDealerPerfBookings, getDealerPerfProspects } from './performanceLists'

type Props = Screens['SubDealerPerformance']

/** What lies under a dealer: its own dealers, or its people. */
export function SubDealerPerformanceScreen(props: Props) {
  const { dealer, kind } = props
  const countsCars = kind === 'bookings' || kind === 'registrations'
  return (
    <>
      <BackToolbar light title={dealer.name ?? ''} />
      {countsCars ? <Cars {...props} /> : <Prospects {...props} />}
    </>
  )
}

function Cars({ dealer, kind, isSecondLevel = false, ...choice }: Props) {
  const [bloc] = useState(() =>
    getDealerPerfBookings(kind === 'bookings' ? 'NEW' : 'REG', { dealer, isLast: isSecondLevel, ...choice }),
  )
  return (
    <PerformanceList
      bloc={bloc}
      label={dealer.name ?? ''}
      onOpen={(under) =>
        QELNavigator.push('SubDealerPerformance', { dealer: under, kind, isSecondLevel: true, ...choice })
      }
    />
  )
}

function Prospects({ dealer, kind, month, isSecondLevel = false }: Props) {
  const isTestDrive = kind === 'testDrives'
  const [bloc] = useState(() => getDealerPerfProspects(isTestDrive, { dealer, month }))
  return (
    <PerformanceList
      bloc={bloc}
      label={dealer.name ?? ''}
      onOpen={(under) => {
        // Between a region and its people lies one level more.
        if (isRM() && !isSecondLevel) {
          QELNavigator.push('SubDealerPerformance', { dealer: under, kind, month, isSecondLevel: true })
        } else {
          QELNavigator.push('AdviserProspects', { adviser: under, month, isTestDrive })
        }
      }}
    />
  )
}
