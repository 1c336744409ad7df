/** Where a car is registered: the price list that holds there. */
export interface CarLocationBean {
  readonly priceListCode: string | null
  readonly priceListDesc: string | null
}
