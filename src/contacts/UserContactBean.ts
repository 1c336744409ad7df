import type { AppSelectionBeanInterface } from '../model/AppSelectionBeanInterface'

/** A contact as activities, quotations and bookings carry it. */
export class UserContactBean implements AppSelectionBeanInterface {
  readonly kind = 'UserContactBean'
  readonly id: string
  readonly name: string
  readonly type: 'INDIVIDUAL' | 'CORPORATE'

  constructor({ id, name, isCorporate }: { id: string; name: string; isCorporate: boolean }) {
    this.id = id
    this.name = name
    this.type = isCorporate ? 'CORPORATE' : 'INDIVIDUAL'
  }

  getTitle(): string {
    return this.name
  }
}
