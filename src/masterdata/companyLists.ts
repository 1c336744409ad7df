import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { configList } from './configList'

export const getCompanyIndustry = configList('company_industry')
export const getCompanyType = configList('company_type')

// The server spells these types so.
export const getRegion = configList('propsect_region')
export const getVehicleUsage = configList('propsect_vehicle_usage')
export const getCustomerStatus = configList('propsect_customer_status')
export const getEstNextKavroPurchase = configList('propsect_next_kavro_purchase')
export const getEstNextPurchase = configList('propsect_purchase_trend_next_purchase')
export const getPurchaseDecision = configList('propsect_purchase_trend_purchase_decision')
export const getLeasingCompanies = configList('propsect_leasing')
/** Who of the staff may buy at the company's price. */
export const getEligibility = configList('propsect_staff_benefits')
export const getMovingForwardAction = configList('propsect_moving_forward_actions')

export function getCompanyCarAllowance(): AppDropdownSelectionBean[] {
  return [entry('Management'), entry('Staff'), entry('Not Applicable')]
}

/** The year in which the company last bought a car: one of the last twenty, or none. */
export function getLastPurchase(): AppDropdownSelectionBean[] {
  const thisYear = new Date().getFullYear()
  const years = Array.from({ length: 20 }, (_, ago) => entry(`${thisYear - ago}`))
  return [...years, entry('Not Applicable')]
}
