import { createAtom } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { ColorDBEnt } from '../../db/vehicles'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { useSynced } from '../../sync/useSynced'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { useList } from '../../widgets/fields/useList'
import layout from '../../widgets/layout.module.css'
import { colorEntry } from '../models/CarColorBean'
import { type CarModelBean, variantEntry } from '../models/CarModelBean'
import { getColorsListByModelType, getVariantListByGroup } from '../models/CarModelBloc'
import { CAR_TABLES } from '../models/carTables'
import { ModelCard } from '../models/ModelCard'
import type { SaleTerms } from '../models/SaleTerms'
import { chooseModel, chooseVariant } from './fillPrice'
import type { VehicleBean } from './VehicleBean'

interface VehicleChoiceProps {
  readonly vehicle: VehicleBean
  readonly terms: SaleTerms | null
  /** Hears of another model once it is in the vehicle. */
  readonly onModel?: (model: CarModelBean) => void
}

/** Which car it is: model, variant and colour. A new variant brings its price. */
export const VehicleChoice = observer(function VehicleChoice({ vehicle, terms, onModel }: VehicleChoiceProps) {
  const pickModel = (model: CarModelBean) => {
    chooseModel(vehicle, model, terms)
    onModel?.(model)
  }
  const pickVariant = ({ payload }: AppDropdownSelectionBean<CarModelBean>) => {
    if (payload) chooseVariant(vehicle, payload, terms)
  }
  // Who has the form open for long can choose what is new by now, and nothing that was withdrawn.
  const [news] = useState(() => createAtom('Cars'))
  useSynced([...CAR_TABLES, ColorDBEnt], () => news.reportChanged())
  const colors = useList(() => {
    news.reportObserved()
    return getColorsListByModelType(vehicle.variant?.modelTypeCode)
  })
  const hasColors = colors?.length !== 0 // some variants come without any
  return (
    <section className={`${layout.card} ${layout.fields}`}>
      <ModelCard model={() => vehicle.model} terms={terms} onPick={pickModel} />
      <AppCustomDropdown
        label="Variants"
        mandatory
        isEnabled={vehicle.model !== null}
        list={() => {
          news.reportObserved()
          return getVariantListByGroup(vehicle.model?.modelGroupId, terms)
        }}
        value={() => vehicle.variant && variantEntry(vehicle.variant)}
        onChange={pickVariant}
        useFirstAsInitialValue
      />
      <AppCustomDropdown
        label="Colors"
        mandatory={hasColors}
        showIcon
        isEnabled={hasColors}
        list={colors ?? []}
        value={() => (vehicle.color && !vehicle.color.isWithdrawn ? colorEntry(vehicle.color) : null)}
        onChange={({ payload }) => {
          vehicle.color = payload
        }}
        useFirstAsInitialValue={!vehicle.color?.isWithdrawn} // the customer wanted that one, and decides anew
      />
    </section>
  )
})
