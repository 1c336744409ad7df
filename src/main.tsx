import { createRoot } from 'react-dom/client'
import { AppListRepo } from './AppListRepo'
import { prepareSQLite } from './device/SQLite'
import { followTextSize } from './device/TextSize'
import { letSlowPressesAct } from './qel/ui/letSlowPressesAct'
import { QELApp } from './qel/ui/QELApp'
import { QELListItemRepository } from './qel/ui/QELListItemRepository'
import { routes } from './routes'
import { StartUpFailure } from './shell/StartUpFailure'

QELListItemRepository.register(AppListRepo)
followTextSize()
letSlowPressesAct()

/** Runs once React has begun. What the app stands on is loaded here, so that it does not hold up the first draw. */
async function start() {
  prepareSQLite()
  const { startUp } = await import('./shell/startUp')
  return startUp()
}

createRoot(document.getElementById('app') as HTMLElement).render(
  <QELApp
    routes={routes}
    start={start}
    renderFailure={(failure, tryAgain) => <StartUpFailure failure={failure} tryAgain={tryAgain} />}
  />,
)
