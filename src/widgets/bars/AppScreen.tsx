import type { ReactNode } from 'react'
import { QELScreen } from '../../qel/ui/QELScreen'
import { overlay } from '../dialogs/ViewBloc'
import { BackToolbar, type BackToolbarProps } from './BackToolbar'

interface AppScreenProps extends BackToolbarProps {
  /** Names the screen in logs. */
  readonly screenCode: string
  readonly children: ReactNode
}

/** The frame of every screen that was opened from another. */
export function AppScreen({ screenCode, children, ...toolbar }: AppScreenProps) {
  return (
    <QELScreen screenCode={screenCode} overlayStyle={overlay}>
      <BackToolbar {...toolbar} />
      {children}
    </QELScreen>
  )
}
