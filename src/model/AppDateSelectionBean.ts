import { dateToString } from '../qel/core/QELDTUtil'
import type { AppSelectionBeanInterface } from './AppSelectionBeanInterface'

/** A chosen day with the pattern that it is shown in. */
export class AppDateSelectionBean implements AppSelectionBeanInterface {
  readonly format: string
  readonly date: Date | null

  constructor({ format, date = null }: { format: string; date?: Date | null }) {
    this.format = format
    this.date = date
  }

  getTitle(): string {
    return dateToString(this.date, this.format) ?? ''
  }
}
