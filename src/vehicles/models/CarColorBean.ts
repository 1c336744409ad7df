import type { ColorDB } from '../../db/vehicles'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'

/** A colour that a variant comes in. */
export interface CarColorBean {
  readonly id: string | null
  readonly colorCode: string | null
  readonly colorDesc: string | null
}

export function colorBeanFromDB({ id, colorCode, colorDesc }: ColorDB): CarColorBean {
  return { id, colorCode, colorDesc }
}

/** A colour on a pick-list. */
export function colorEntry(color: CarColorBean): AppDropdownSelectionBean<CarColorBean> {
  return new AppDropdownSelectionBean({ value: color.id, label: color.colorDesc, payload: color })
}
