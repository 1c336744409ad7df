import { makeAutoObservable } from 'mobx'
import type { AppDropdownSelectionBean } from './AppDropdownSelectionBean'
import { entry } from './entry'

export type ContactNumberType = 'MOBILE' | 'HOME' | 'OFFICE' | 'FAX' | 'COMP_FAX'

/** One telephone number of a form. */
export class ContactNumberBean {
  label: string | null
  placeholder: string | null
  type: ContactNumberType | null
  /** The country's calling code. */
  code: AppDropdownSelectionBean | null
  /** The number without its country code. */
  mobileNo: string | null

  constructor(fields: Partial<ContactNumberBean> = {}) {
    this.label = fields.label ?? null
    this.placeholder = fields.placeholder ?? null
    this.type = fields.type ?? null
    this.code = fields.code === undefined ? entry('+60') : fields.code
    this.mobileNo = fields.mobileNo ?? null
    makeAutoObservable(this)
  }
}
