import { makeAutoObservable } from 'mobx'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { randomUUID } from '../../qel/core/QELStringUtil'

/** One further vehicle of a company. */
export class VehicleDetailsBean {
  readonly id = randomUUID()
  brand: AppDropdownSelectionBean | null
  model: AppDropdownSelectionBean | null
  /** Brand and model are told in own words. A company has one such row at most. */
  readonly isOther: boolean
  otherBrandsModel: string | null

  constructor(fields: Partial<Omit<VehicleDetailsBean, 'id'>> = {}) {
    this.brand = fields.brand ?? null
    this.model = fields.model ?? null
    this.isOther = fields.isOther ?? false
    this.otherBrandsModel = fields.otherBrandsModel ?? null
    makeAutoObservable(this)
  }
}
