import { makeAutoObservable } from 'mobx'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { AppImageBean } from '../../model/AppImageBean'

/** A message to the office, as it is filled in. */
export class ContactUsBean {
  type: 'feedback' | 'support' = 'feedback'
  title = ''
  message = ''
  /** Kept while the other type is chosen, but then not sent. */
  supportType: AppDropdownSelectionBean | null = null
  attachment: AppImageBean | null = null

  constructor() {
    makeAutoObservable(this)
  }
}
