import { observer } from 'mobx-react-lite'
import { createContext, useContext, useEffect, useEffectEvent } from 'react'
import { type ComponentLoader, loadComponent } from './loadComponent'
import { QELErrorBoundary } from './QELErrorBoundary'
import type { RouteTable, ScreenName, ScreenTable } from './ScreenTable'

export const RouteContext = createContext<RouteTable | null>(null)

/**
 * Shows a screen as a part of another one. It is placed by name, so that neither feature imports the other, and comes
 * in when it is loaded.
 */
export function QELPanel<Name extends ScreenName>({ name, onShown, ...props }: Placing<Name> & ScreenTable[Name]) {
  const routes = useContext(RouteContext)
  return routes && <Panel load={routes[name] as ComponentLoader<object>} props={props} onShown={onShown} />
}

interface Placing<Name> {
  readonly name: Name
  /** Runs once the part has come in. */
  readonly onShown?: () => void
}

interface PanelProps {
  readonly load: ComponentLoader<object>
  readonly props: object
  readonly onShown?: () => void
}

const Panel = observer(function Panel({ load, props, onShown }: PanelProps) {
  const Content = loadComponent(load)
  const tell = useEffectEvent(() => onShown?.())
  useEffect(() => {
    if (Content) tell()
  }, [Content])
  return (
    Content && (
      <QELErrorBoundary>
        <Content {...props} />
      </QELErrorBoundary>
    )
  )
})
