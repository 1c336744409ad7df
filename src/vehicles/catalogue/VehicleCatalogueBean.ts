/** A model of the catalogue at its lowest price, or a variant that was found for a budget. */
export interface VehicleCatalogueBean {
  readonly kind: 'VehicleCatalogueBean'
  readonly name: string | null
  readonly price: number
  /** The picture's file name. */
  readonly image: string | null
  /** The brochure's full address; null for a model without one. */
  readonly brochureLink: string | null
  readonly isVariant: boolean
  readonly evStatus: boolean
}
