import { useState } from 'react'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import { AppScreen } from '../../widgets/bars/AppScreen'
import layout from '../../widgets/layout.module.css'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { getVehicleCatalogueBloc } from './VehicleCatalogueBloc'

/** All models that the dealer sells, with their brochures. */
export function VehicleCatalogueScreen() {
  const [bloc] = useState(getVehicleCatalogueBloc)
  return (
    <AppScreen screenCode="Quotation" light title="CATALOGUE">
      <main className={layout.listPage}>
        <QELAnimatedList
          bloc={bloc}
          label="Catalogue"
          swipeRefresh
          middleDivider={12}
          padding="16px var(--edge) 0"
          fixedLastItem={<AppListShownAllIndicator bloc={bloc} />}
          placeHolder={<ServerListPlaceholder bloc={bloc} text="No catalogues" />}
        />
      </main>
    </AppScreen>
  )
}
