import { endOfDay, startOfDay } from 'date-fns'
import type { AppFilterBean } from '../../model/AppFilterBean'
import { stringToDate } from '../../qel/core/QELDTUtil'
import type { ContactBean } from './ContactBean'

/** How each filter of `getContactsFilter` judges a contact, by the filter's code. */
const TESTS: Record<string, (contact: ContactBean, filter: AppFilterBean) => boolean> = {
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
  fromDate: ({ createdOn }, filter) => createdOn !== null && createdOn >= startOfDay(dayOf(filter)),
  toDate: ({ createdOn }, filter) => createdOn !== null && createdOn <= endOfDay(dayOf(filter)),
}

/** What stands for no choice. */
const NO_CHOICE = new Set([null, 'all', 'All Prospects', '-'])

/** Whether a contact is among those that the user chose in the filter panel. */
export function passesFilters(contact: ContactBean, filters: readonly AppFilterBean[]): boolean {
  return filters.every((filter) => {
    if (filter.subFilters.length > 0) return passesFilters(contact, filter.subFilters)
    return NO_CHOICE.has(filter.selectedValue) || (TESTS[filter.code]?.(contact, filter) ?? true)
  })
}

/** Records hold a choice by its code or as it reads, in any letter case, and "Not Interested" also in one word. */
function isChosen({ selectedValue, selectedTitle }: AppFilterBean, stored: string | null): boolean {
  const text = normalise(stored)
  return text !== '' && (text === normalise(selectedValue) || text === normalise(selectedTitle))
}

const normalise = (text: string | null) => text?.replace(/\s/g, '').toLowerCase() ?? ''
const dayOf = ({ selectedValue }: AppFilterBean) => stringToDate(selectedValue ?? '') ?? new Date(Number.NaN)
