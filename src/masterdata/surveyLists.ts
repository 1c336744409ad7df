import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { byText, configList } from './configList'

export const getInterestedModels = configList('interested_kavro_models', byText)
export const getPurchaseFactors = configList('purchase_factors', byText)
export const getPurchaseIntentions = configList('purchase_intention', byText)
export const getReplacePeriod = configList('intend_replacement_period')
export const getVehicleOwnership = configList('current_vehicle_ownership')
/** How a customer came to know the brand. */
export const getKnowThrough = configList('prospect_survey')
/** Why a customer wants no test drive. */
export const getTestDrivePrefReasons = configList('test_drive', byText)

export function getTypeOfPurchase(): AppDropdownSelectionBean[] {
  return [
    entry('all', 'All Type'),
    entry('First Car'),
    entry('Replacement Car', 'Replacement'),
    entry('Additional Car', 'Additional'),
  ]
}

export function getCarUsagePeriod(): AppDropdownSelectionBean[] {
  return [entry('all', 'All Period'), entry('Less than 1 year'), entry('1 - 5 years'), entry('More than 5 years')]
}

export const getYesSelection = () => entry('yes', 'Yes')
export const getNoSelection = () => entry('no', 'No')
