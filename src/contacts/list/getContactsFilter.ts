import {
  getAgesRange,
  getAssignedStatusFilters,
  getLeadEngagementStatusFilters,
  getProspectType,
} from '../../masterdata/contactFilters'
import { getCitiesByStateCode, getStates } from '../../masterdata/places'
import { getCarUsagePeriod, getPurchaseFactors, getTypeOfPurchase } from '../../masterdata/surveyLists'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppFilterBean } from '../../model/AppFilterBean'
import { entry } from '../../model/entry'
import { choiceFilter, createdDateFilter } from '../../model/listFilters'
import { isCSM } from '../../user/UserBloc'

const ALL = { selectedTitle: 'All', selectedValue: 'all' }

/** The filters of the contact lists, with nothing chosen. `contactFilterTests` judge by them. */
export async function getContactsFilter(): Promise<AppFilterBean[]> {
  const factors = [entry('all', 'All Factors'), ...(await getPurchaseFactors())]
  return [
    choiceFilter('typeOfContact', 'Type of Contacts', getAssignedStatusFilters()),
    choiceFilter('leadEngagementStatus', 'Lead Engagement Status', getLeadEngagementStatusFilters()),
    choiceFilter('byAge', 'Age', getAgesRange()),
    choiceFilter('byNationality', 'Nationality', [
      entry('all', 'All Nationality'),
      entry('Malaysian', 'Malaysians'),
      entry('Non-Malaysian', 'Non-Malaysians'),
    ]),
    choiceFilter('byTypeOfPurchase', 'Type of Purchase', getTypeOfPurchase()),
    choiceFilter('byCurrentCarUsagePeriod', 'Current Car Usage Period', getCarUsagePeriod()),
    choiceFilter('byFactorsPurchaseCar', 'Factors to Purchase Car', factors),
    new AppFilterBean({ code: 'location', title: 'Location', subFilters: getPlaceFilters() }),
    ...(isCSM() ? [choiceFilter('prospectType', 'Prospect Type', getProspectType())] : []),
    createdDateFilter(),
  ]
}

function getPlaceFilters(): AppFilterBean[] {
  const state = new AppFilterBean({ code: 'state', title: 'State', ...ALL, optionsLoader: () => withAll(getStates()) })
  const city = new AppFilterBean({
    code: 'city',
    title: 'City',
    ...ALL,
    parent: state,
    optionsLoader: (chosenState, filter) => {
      Object.assign(filter, ALL)
      return withAll(getCitiesByStateCode(chosenState?.selectedValue ?? ''))
    },
  })
  return [state, city]
}

const withAll = async (places: Promise<AppDropdownSelectionBean[]>) => [entry('all', 'All'), ...(await places)]
