import { useEffect, useEffectEvent, useState } from 'react'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { useComingBack } from '../../qel/ui/useComingBack'
import { HomeBloc } from './HomeBloc'

/** What a home page shows, kept up to date as long as it is there. */
export function useHome(): HomeBloc {
  const [home] = useState(() => new HomeBloc())
  const open = useEffectEvent(() => home.open())
  useEffect(() => {
    open()
  }, [])
  useComingBack(() => home.comeBack())
  useBusEvent((event) => home.onBusEvent(event))
  return home
}
