import { useEffect, useState } from 'react'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import { ServerListBloc } from './ServerListBloc'
import { ServerListPlaceholder } from './ServerListPlaceholder'

export const fullWidth = true

export function Empty() {
  return <Answered result={succeeded([])} />
}

export function Refused() {
  return <Answered result={failed('No internet connection found')} />
}

function Answered({ result }: { result: DataResult<QELListBean[]> }) {
  const [bloc] = useState(() => new ServerListBloc({ load: async () => result, choose: (rows) => rows }))
  useEffect(() => {
    bloc.reload()
  }, [bloc])
  return <ServerListPlaceholder bloc={bloc} text="No leads to display" />
}
