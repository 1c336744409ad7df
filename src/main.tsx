import { createRoot } from 'react-dom/client'
import { AppListRepo } from './AppListRepo'
import { prepareSQLite } from './device/SQLite'
import { QELApp } from './qel/ui/QELApp'
import { QELListItemRepository } from './qel/ui/QELListItemRepository'
import { routes } from './routes'
import { StartUpFailure } from './shell/StartUpFailure'

// What the app stands on arrives while React begins. If it does not, the start below says so.
const loadStartUp = () => import('./shell/startUp')
loadStartUp().catch(() => undefined)
prepareSQLite()

QELListItemRepository.register(AppListRepo)

createRoot(document.getElementById('app') as HTMLElement).render(
  <QELApp
    routes={routes}
    start={async () => (await loadStartUp()).startUp()}
    renderFailure={(message, tryAgain) => <StartUpFailure message={message} tryAgain={tryAgain} />}
  />,
)
