import { configure, onReactionError } from 'mobx'
import { type ReactNode, useCallback, useEffect, useState } from 'react'
import { onActiveChange, onBackKey } from '../../device/LifeCycle'
import { type DataResult, failed } from '../core/DataResult'
import { errorText, logQEL } from '../core/logQEL'
import { putInSafety } from './putInSafety'
import { dialogStack } from './QELDialog'
import { QELNavigator } from './QELNavigator'
import { QELStage } from './QELStage'
import type { RouteTable } from './ScreenTable'
import { TapShield, useTapShield } from './TapShield'

interface QELAppProps {
  readonly routes: RouteTable
  /** Builds what the app stands on and opens its first screen. */
  readonly start: () => Promise<DataResult<unknown>>
  /** Takes the splash's place when the app cannot start. */
  readonly renderFailure: (failure: DataResult<unknown>, tryAgain: () => void) => ReactNode
}

// A form writes into its bean as it is typed in; actions group changes where it matters.
configure({ enforceActions: 'never' })
// MobX keeps to itself what fails in a reaction: the crash log would never hear of it.
onReactionError((error) => reportError(error))

/** The root of the app. The page's own splash is seen until the first screen comes in. */
export function QELApp({ routes, start, renderFailure }: QELAppProps) {
  const [failure, setFailure] = useState<DataResult<unknown> | null>(null)
  useTapShield(failure)

  const run = useCallback(async () => {
    setFailure(null)
    try {
      const result = await start()
      if (!result.success) setFailure(result)
    } catch (error) {
      logQEL('QELApp', `Start-up failed with error : ${errorText(error)}`)
      setFailure(failed('The app could not be started.'))
    }
  }, [start])

  useEffect(() => {
    onBackKey(() => dialogStack.back() || QELNavigator.back())
    // The phone may end an app that is not in front.
    onActiveChange((active) => active || putInSafety())
    run()
  }, [run])

  if (failure === null) return <QELStage routes={routes} />
  return (
    <>
      {renderFailure(failure, run)}
      <TapShield />
    </>
  )
}
