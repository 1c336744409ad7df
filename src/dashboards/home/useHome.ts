import { useEffect, useEffectEvent, useState } from 'react'
import { onActiveChange } from '../../device/LifeCycle'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { HomeBloc } from './HomeBloc'

/** What a home page shows, kept up to date as long as it is there. */
export function useHome(): HomeBloc {
  const [home] = useState(() => new HomeBloc())
  const open = useEffectEvent(() => home.open())
  useEffect(() => {
    open()
    return onActiveChange((isActive) => isActive && home.comeBack())
  }, [home])
  useBusEvent((event) => home.onBusEvent(event))
  return home
}
