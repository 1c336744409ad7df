import type { CarModelBean } from './CarModelBean'
import { getCarModelBeanListing } from './CarModelBloc'
import type { SaleTerms } from './SaleTerms'
import { showModelSheet } from './showModelSheet'

/** Lets the user pick a model, each at its lowest price on the terms of a sale; null when left without one. */
export function showCarModelListing(terms: SaleTerms | null = null): Promise<CarModelBean | null> {
  return showModelSheet({
    title: 'Select Model',
    bloc: getCarModelBeanListing(terms),
    pick: (model, code) => (code === 'normal' ? model : null),
  })
}
