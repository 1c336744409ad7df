import { match } from '../../qel/core/QELStringUtil'
import { getQuickProfile } from '../../user/UserBloc'
import type { SaleTerms } from './SaleTerms'

/** The price list that holds for a sale; without terms, the user's usual one. */
export function getPriceListCode(terms: SaleTerms | null = null): string | null {
  return getQuickProfile()?.[listFor(terms)] ?? null
}

function listFor(terms: SaleTerms | null) {
  if (!terms?.category || !terms.priceStructure) return 'priceListCode'
  // "GovernmentPBT" is shown as "Government-PBT".
  const structure = terms.priceStructure.title.toLowerCase().replaceAll('-', '')
  switch (terms.category.payload) {
    case 'PRIVATE':
      if (structure === 'embassy') return 'specialPriceListCode'
      return ['pakar', 'parliament', 'governmentpbt'].includes(structure) ? 'govPriceListCode' : 'priceListCode'
    case 'COMPANY':
      if (structure === 'tourism') return 'tourismPriceListCode'
      return ['embassy', 'government'].includes(structure) ? 'specialPriceListCode' : 'priceListCode'
    default:
      return structure && match(terms.priceType?.value, 'special') ? 'specialPriceListCode' : 'govPriceListCode'
  }
}
