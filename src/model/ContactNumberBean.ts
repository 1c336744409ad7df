import { makeAutoObservable } from 'mobx'
import { AppDropdownSelectionBean } from './AppDropdownSelectionBean'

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
    this.code = fields.code === undefined ? new AppDropdownSelectionBean({ value: '+60', label: '+60' }) : fields.code
    this.mobileNo = fields.mobileNo ?? null
    makeAutoObservable(this)
  }
}
