import { useState } from 'react'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import layout from '../../widgets/layout.module.css'
import type { VehicleCatalogueBean } from './VehicleCatalogueBean'

export const fullWidth = true

const model: VehicleCatalogueBean = {
  kind: 'VehicleCatalogueBean',
  name: 'Banjaran',
  price: 92_800,
  image: 'banjaran.svg',
  brochureLink: 'https://example.com/banjaran',
  isVariant: false,
  evStatus: false,
}
const models = [
  model,
  { ...model, name: 'Meranti Grand Tourer Limited Edition', price: 1_128_800, image: null },
  { ...model, name: 'Selasih', price: 38_800, image: 'selasih.svg', brochureLink: null },
  { ...model, name: 'Gahara 2.0 T', price: 139_800, image: 'gahara.svg', isVariant: true },
]

export function InList() {
  const [bloc] = useState(() => QELListViewBloc.of(models))
  return (
    <main className={layout.listPage}>
      <QELAnimatedList bloc={bloc} label="Catalogue" shrinkWrap middleDivider={12} padding="16px var(--edge)" />
    </main>
  )
}
