import { createRoot } from 'react-dom/client'
import { AppListRepo } from './AppListRepo'
import { prepareSQLite } from './device/SQLite'
import { BuildType } from './qel/core/QELGlobalConfig'
import { QELApp } from './qel/ui/QELApp'
import { QELListItemRepository } from './qel/ui/QELListItemRepository'
import { routes } from './routes'
import { crashLog } from './shell/crashLog'
import { StartUpFailure } from './shell/StartUpFailure'
import { openFirstScreen, startUp } from './shell/startUp'

prepareSQLite()
crashLog.listen()

const buildType = Object.values(BuildType).find(({ configFile }) => configFile === `${import.meta.env.MODE}_config`)

QELListItemRepository.register(AppListRepo)

createRoot(document.getElementById('app') as HTMLElement).render(
  <QELApp
    routes={routes}
    buildType={buildType ?? BuildType.PROD}
    startUp={startUp}
    openFirstScreen={openFirstScreen}
    renderFailure={(message, tryAgain) => <StartUpFailure message={message} tryAgain={tryAgain} />}
  />,
)
