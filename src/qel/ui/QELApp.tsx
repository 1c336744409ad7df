import { configure } from 'mobx'
import { type ReactNode, useCallback, useEffect, useState } from 'react'
import { onBackKey } from '../../device/LifeCycle'
import type { DataResult } from '../core/DataResult'
import { errorText, logQEL } from '../core/logQEL'
import { QELBusEvent } from '../core/QELBusEvent'
import { wait } from '../core/QELCodeUtil'
import { type BuildType, loadConfigs } from '../core/QELGlobalConfig'
import { dialogStack } from './QELDialog'
import { QELNavigator } from './QELNavigator'
import { QELStage } from './QELStage'
import type { RouteTable } from './ScreenTable'

interface QELAppProps {
  readonly routes: RouteTable
  readonly buildType: BuildType
  /** Builds what the app stands on, once its configuration is read. */
  readonly startUp: () => Promise<DataResult<unknown>>
  readonly openFirstScreen: () => Promise<void>
  /** Takes the splash's place when the app cannot start. */
  readonly renderFailure: (message: string, tryAgain: () => void) => ReactNode
}

// A form writes into its bean as it is typed in; actions group changes where it matters.
configure({ enforceActions: 'never' })

/** How long the splash stays once the app is ready, so that it does not flash by. */
const SPLASH_AFTER_START = 500

/** The root of the app. The page's own splash is seen until the first screen comes in. */
export function QELApp({ routes, buildType, startUp, openFirstScreen, renderFailure }: QELAppProps) {
  const [failure, setFailure] = useState<string | null>(null)

  const start = useCallback(async () => {
    setFailure(null)
    setFailure(await open({ buildType, startUp, openFirstScreen }))
  }, [buildType, startUp, openFirstScreen])

  useEffect(() => {
    onBackKey(() => dialogStack.back() || QELNavigator.back())
    start()
  }, [start])

  return failure === null ? <QELStage routes={routes} /> : renderFailure(failure, start)
}

/** Answers why the app cannot start, or null once its first screen comes in. */
async function open({
  buildType,
  startUp,
  openFirstScreen,
}: Pick<QELAppProps, 'buildType' | 'startUp' | 'openFirstScreen'>): Promise<string | null> {
  try {
    QELBusEvent.build()
    await loadConfigs(buildType)
    const { success, message } = await startUp()
    if (!success) return message ?? ''
    await wait(SPLASH_AFTER_START)
    await openFirstScreen()
    return null
  } catch (error) {
    logQEL('QELApp', `Start-up failed with error : ${errorText(error)}`)
    return 'The app could not be started.'
  }
}
