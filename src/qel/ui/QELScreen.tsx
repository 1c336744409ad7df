import { type ReactNode, useEffect, useId } from 'react'
import { onActiveChange } from '../../device/LifeCycle'
import { logQEL } from '../core/logQEL'
import { QELBusEvent } from '../core/QELBusEvent'
import { type QELOverlayStyle, setStatusBarStyle } from './QELDisplayUtil'
import { QELNavigator } from './QELNavigator'

const TAG = 'QELScreen'
const SCREEN_CHANNEL = 'QELChannelScreen'

interface QELScreenProps {
  /** Names the screen in logs and on the bus. Two open screens may share one. */
  readonly screenCode: string
  readonly overlayStyle?: QELOverlayStyle
  readonly children: ReactNode
}

/** Wraps every screen: tells the framework what is open and gives the status bar its colour. */
export function QELScreen({ screenCode, overlayStyle, children }: QELScreenProps) {
  const id = `QELScreen-${screenCode}-${useId()}`
  const color = overlayStyle?.color
  const darkIcons = overlayStyle?.darkIcons ?? false

  useEffect(() => {
    QELNavigator.addScreen(screenCode)
    const stopObserving = onActiveChange((active) => {
      logQEL(TAG, `${active ? 'onResume' : 'onSuspend'} called on screen : ${screenCode}`)
    })
    const bus = QELBusEvent.get()
    bus.listenInvoke(
      id,
      (event) => logQEL(TAG, `Received bus event for code: ${event.code} at screen ${screenCode}`),
      SCREEN_CHANNEL,
    )
    return () => {
      QELNavigator.popScreen(screenCode)
      stopObserving()
      bus.disposeInvoke(id, SCREEN_CHANNEL)
    }
  }, [screenCode, id])

  useEffect(() => (color ? setStatusBarStyle({ color, darkIcons }) : undefined), [color, darkIcons])

  return children
}
