import { configure } from 'mobx'
import { createRoot } from 'react-dom/client'
import { AppListRepo } from '../AppListRepo'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { BuildType, loadConfigs } from '../qel/core/QELGlobalConfig'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import type { ComponentLoader } from '../qel/ui/loadComponent'
import { QELListItemRepository } from '../qel/ui/QELListItemRepository'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { QELStage } from '../qel/ui/QELStage'
import type { RouteTable } from '../qel/ui/ScreenTable'
import { ControlsScreen } from './ControlsScreen'
import { OtherScreen } from './OtherScreen'
import '../screens'

configure({ enforceActions: 'never' }) // as in the app

// What controls stand on in the app. They are shown without its database and without anybody signed in.
QELBusEvent.build()
await Promise.all([loadConfigs(BuildType.DEV), QELSharedPref.build()])
QELListItemRepository.register(AppListRepo)

const controls: ComponentLoader<object> = async () => ControlsScreen
const otherScreen: ComponentLoader<object> = async () => OtherScreen

/** The controls take the place of the first screen. Of any screen that a control opens, the page only tells the name. */
const routes = new Proxy({} as RouteTable, { get: (_, name) => (name === 'Home' ? controls : otherScreen) })

createRoot(document.getElementById('app') as HTMLElement).render(<QELStage routes={routes} />)
QELNavigator.push('Home', {}, { transition: 'FADE', duration: 0 })
