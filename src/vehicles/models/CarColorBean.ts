import type { ColorDB } from '../../db/vehicles'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { entry } from '../../model/entry'

/** A colour that a variant comes in. */
export interface CarColorBean {
  readonly id: string | null
  readonly colorCode: string | null
  readonly colorDesc: string | null
  /** It was chosen before it was withdrawn: another must be chosen. */
  readonly isWithdrawn?: boolean
}

export function colorBeanFromDB({ id, colorCode, colorDesc }: ColorDB): CarColorBean {
  return { id, colorCode, colorDesc }
}

/** A colour on a pick-list. */
export function colorEntry(color: CarColorBean): AppDropdownSelectionBean<CarColorBean> {
  return entry(color.id, color.colorDesc, { payload: color })
}
