import { useState } from 'react'
import { formatMoney, toCents } from '../../qel/core/QELMoneyUtil'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { AppEmptyPlaceholder } from '../../widgets/lists/AppEmptyPlaceholder'
import { ListSheet, showListSheet } from '../../widgets/pickers/ListSheet'
import { getAccessoriesList } from '../models/accessoryLists'
import type { OptionalAccessoriesBean } from '../models/OptionalAccessoriesBean'
import styles from './OptionalAccessoriesDialog.module.css'
import type { VehiclePricingBean } from './VehiclePricingBean'

type Accessories = readonly OptionalAccessoriesBean[]

/** Lets the user tick what is added to a car; answers null when nothing was changed. */
export function showOptionalAccessories(
  modelGroupId: string | null,
  pricing: VehiclePricingBean,
): Promise<Accessories | null> {
  const { optionalAccessories, optionalAccessoriesAmount } = pricing
  return showListSheet<Accessories>('Add Accessory', (close) => (
    <OptionalAccessoriesDialog
      modelGroupId={modelGroupId}
      selected={optionalAccessories ?? []}
      replacedAmount={toCents(optionalAccessoriesAmount) ? optionalAccessoriesAmount : null}
      close={close}
    />
  ))
}

interface OptionalAccessoriesDialogProps {
  readonly modelGroupId: string | null
  readonly selected: Accessories
  /** A stored amount, of which the single accessories are not known. */
  readonly replacedAmount: string | null
  readonly close: (chosen: Accessories | null) => void
}

function OptionalAccessoriesDialog({ modelGroupId, selected, replacedAmount, close }: OptionalAccessoriesDialogProps) {
  const [bloc] = useState(() => {
    const list = new QELListViewBloc(() => loadAccessories(modelGroupId, selected))
    for (const accessory of selected) list.checkedMap.set(`${accessory.id}`, accessory)
    return list
  })
  const confirm = () => {
    const chosen = [...bloc.checkedMap.values()] as OptionalAccessoriesBean[]
    const isSame = chosen.length === selected.length && chosen.every(({ id }, index) => id === selected[index]?.id)
    close(isSame ? null : chosen)
  }
  return (
    <ListSheet head="Add Accessory" action={<AppTextButton onPress={confirm}>Done</AppTextButton>}>
      {replacedAmount && (
        <p className={styles.note}>
          Accessories of RM {formatMoney(replacedAmount)} are in the price. What you select here takes their place.
        </p>
      )}
      <QELAnimatedList bloc={bloc} label="Accessories" placeHolder={<AppEmptyPlaceholder text="No accessories" />} />
    </ListSheet>
  )
}

/** What was chosen and is no longer offered stays on the list, or it could never be unticked. */
async function loadAccessories(modelGroupId: string | null, selected: Accessories) {
  const offered = await getAccessoriesList(modelGroupId)
  const others = selected.filter(({ id }) => !offered.some((accessory) => accessory.id === id))
  return { data: [...others, ...offered], success: true, message: '' }
}
