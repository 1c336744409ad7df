import { observer } from 'mobx-react-lite'
import { createContext, useContext } from 'react'
import { type ComponentLoader, loadComponent } from './loadComponent'
import { QELErrorBoundary } from './QELErrorBoundary'
import type { RouteTable, ScreenName, ScreenTable } from './ScreenTable'

export const RouteContext = createContext<RouteTable | null>(null)

/**
 * Shows a screen as a part of another one. It is placed by name, so that neither feature imports the other, and comes
 * in when it is loaded.
 */
export function QELPanel<Name extends ScreenName>({ name, ...props }: { readonly name: Name } & ScreenTable[Name]) {
  const routes = useContext(RouteContext)
  return routes && <Panel load={routes[name] as ComponentLoader<object>} props={props} />
}

const Panel = observer(function Panel({ load, props }: { load: ComponentLoader<object>; props: object }) {
  const Content = loadComponent(load)
  return (
    Content && (
      <QELErrorBoundary>
        <Content {...props} />
      </QELErrorBoundary>
    )
  )
})
