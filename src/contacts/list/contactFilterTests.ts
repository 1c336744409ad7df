import type { AppFilterBean } from '../../model/AppFilterBean'
import { isFound } from '../../model/isFound'
import { createdDateTests, type FilterTests, passesFilters } from '../../model/listFilters'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import type { ContactBean } from './ContactBean'

/** How the filters of `getContactsFilter` judge a contact. */
const contactFilterTests: FilterTests<ContactBean> = {
  typeOfContact: ({ status }, filter) => isChosen(filter, status.value),
  leadEngagementStatus: ({ isConverted }, filter) => isChosen(filter, String(isConverted)),
  byAge: ({ ageGroup }, filter) => isChosen(filter, ageGroup),
  byNationality: ({ nationality }, filter) => isChosen(filter, nationality),
  byTypeOfPurchase: ({ typeOfPurchase }, filter) => isChosen(filter, typeOfPurchase),
  byCurrentCarUsagePeriod: ({ currentCarUsagePeriod }, filter) => isChosen(filter, currentCarUsagePeriod),
  byFactorsPurchaseCar: ({ factorsPurchaseCar }, filter) => factorsPurchaseCar.some((text) => isChosen(filter, text)),
  state: ({ state }, filter) => isChosen(filter, state),
  city: ({ cityCode }, filter) => isChosen(filter, cityCode),
  prospectType: ({ isCorporate }, { selectedValue }) => isCorporate === (selectedValue === 'Corporate Prospects'),
  ...createdDateTests(({ createdOn }) => createdOn),
}

/** Whether the search box and the filter panel let a contact pass. */
export function isSought(contact: ContactBean, search: SearchKeywordBean<AppFilterBean[]>): boolean {
  return isFound(search, contact.name) && passesFilters(contact, search.filterValue ?? [], contactFilterTests)
}

/** Records hold a choice by its code or as it reads, in any letter case, and "Not Interested" also in one word. */
function isChosen({ selectedValue, selectedTitle }: AppFilterBean, stored: string | null): boolean {
  const text = normalise(stored)
  return text !== '' && (text === normalise(selectedValue) || text === normalise(selectedTitle))
}

const normalise = (text: string | null) => text?.replace(/\s/g, '').toLowerCase() ?? ''
