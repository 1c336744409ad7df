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
import { isCSM } from '../../user/UserBloc'

const ALL = { selectedTitle: 'All', selectedValue: 'all' }

/** The filters of the contact lists, with nothing chosen. `passesFilters` applies them. */
export async function getContactsFilter(): Promise<AppFilterBean[]> {
  const factors = [entry('all', 'All Factors'), ...(await getPurchaseFactors())]
  return [
    choice('typeOfContact', 'Type of Contacts', getAssignedStatusFilters()),
    choice('leadEngagementStatus', 'Lead Engagement Status', getLeadEngagementStatusFilters()),
    choice('byAge', 'Age', getAgesRange()),
    choice('byNationality', 'Nationality', [
      entry('all', 'All Nationality'),
      entry('Malaysian', 'Malaysians'),
      entry('Non-Malaysian', 'Non-Malaysians'),
    ]),
    choice('byTypeOfPurchase', 'Type of Purchase', getTypeOfPurchase()),
    choice('byCurrentCarUsagePeriod', 'Current Car Usage Period', getCarUsagePeriod()),
    choice('byFactorsPurchaseCar', 'Factors to Purchase Car', factors),
    new AppFilterBean({ code: 'location', title: 'Location', subFilters: getPlaceFilters() }),
    ...(isCSM() ? [choice('prospectType', 'Prospect Type', getProspectType())] : []),
    new AppFilterBean({
      code: 'createdDate',
      title: 'Created Date',
      subFilters: [day('fromDate', 'From Date'), day('toDate', 'To Date')],
    }),
  ]
}

function choice(code: string, title: string, options: readonly AppDropdownSelectionBean[]): AppFilterBean {
  return new AppFilterBean({ code, title, options, ...ALL })
}

function day(code: string, title: string): AppFilterBean {
  return new AppFilterBean({ code, title, selectedTitle: '-', selectedValue: '-', isDate: true })
}

function getPlaceFilters(): AppFilterBean[] {
  const state = new AppFilterBean({ code: 'state', title: 'State', ...ALL, optionsLoader: () => getStates() })
  const city = new AppFilterBean({
    code: 'city',
    title: 'City',
    ...ALL,
    parent: state,
    optionsLoader: (chosenState, filter) => {
      Object.assign(filter, ALL)
      return getCitiesByStateCode(chosenState?.selectedValue ?? '')
    },
  })
  return [state, city]
}
