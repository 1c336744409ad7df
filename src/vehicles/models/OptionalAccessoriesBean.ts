import type { AccessoryDB } from '../../db/vehicles'

/** Something that a customer can have added to a car. Its `retailPrice` is what it costs them. */
export interface OptionalAccessoriesBean extends Readonly<AccessoryDB> {
  readonly kind: 'OptionalAccessoriesBean'
}
