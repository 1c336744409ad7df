import { configure } from 'mobx'
import { createRoot } from 'react-dom/client'
import { AppListRepo } from '../AppListRepo'
import { memoryPreferences } from '../device/memoryPreferences'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { BuildType, loadConfigs } from '../qel/core/QELGlobalConfig'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { letSlowPressesAct } from '../qel/ui/letSlowPressesAct'
import type { ComponentLoader } from '../qel/ui/loadComponent'
import { QELListItemRepository } from '../qel/ui/QELListItemRepository'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { QELStage } from '../qel/ui/QELStage'
import type { RouteTable } from '../qel/ui/ScreenTable'
import { routes } from '../routes'
import { ControlsScreen } from './ControlsScreen'
import { OtherScreen } from './OtherScreen'

configure({ enforceActions: 'never' }) // as in the app

// What controls stand on in the app. What they store is gone with the page, and the app itself does not see it.
QELBusEvent.build()
await Promise.all([loadConfigs(BuildType.DEV), QELSharedPref.build({}, memoryPreferences())])
QELListItemRepository.register(AppListRepo)
letSlowPressesAct()

const controls: ComponentLoader<object> = async () => ControlsScreen
const otherScreen: ComponentLoader<object> = async () => OtherScreen

/**
 * The controls take the place of the first screen. Of other screens the page only tells the name, unless they belong to
 * a control.
 */
const screens: Partial<RouteTable> = { Home: controls, AddVehicleFleet: routes.AddVehicleFleet }
const shown = new Proxy(screens as RouteTable, { get: (own, name: keyof RouteTable) => own[name] ?? otherScreen })

createRoot(document.getElementById('app') as HTMLElement).render(<QELStage routes={shown} />)
QELNavigator.push('Home', {}, { transition: 'FADE', duration: 0 })
