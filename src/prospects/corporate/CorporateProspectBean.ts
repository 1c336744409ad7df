import { makeAutoObservable } from 'mobx'
import type { CorporateLeadCustomer } from '../../api/CorporateLeadCustomer'
import { isValidEmail } from '../../forms/isValidEmail'
import { newNumber } from '../../forms/numbers'
import { isOthers } from '../../forms/others'
import { isYes } from '../../forms/recordFields'
import type { AppDropdownSelectionBean, Choice } from '../../model/AppDropdownSelectionBean'
import { isMobileNumberValid } from '../../model/MobileNumberUtil'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { dateToString } from '../../qel/core/QELDTUtil'
import { match, randomUUID, splitByComma } from '../../qel/core/QELStringUtil'
import type { CompanySubsidiaryBean } from './CompanySubsidiaryBean'
import type { VehicleDetailsBean } from './VehicleDetailsBean'

/** A company on the form of prospects, with the person who buys for it. */
export class CorporateProspectBean {
  /** The contact's id. A new one has it from the start, so that saving again after a lost answer makes no second one. */
  uuid = randomUUID()
  /** Whether the contact is stored already, and is to be changed. */
  isEdit = false
  /** What the record's fields were when the form opened. */
  opened: Partial<CorporateLeadCustomer> = {}

  salutation: Choice = null
  /** The salutation in own words. */
  salutationOther: string | null = null
  firstName: string | null = null
  lastName: string | null = null
  /** Not on the form, but bookings take it over. */
  tinNo: string | null = null
  officeMobileNo = newNumber('OFFICE')
  personalMobileNo = newNumber('MOBILE')
  officeEmail: string | null = null
  personalEmail: string | null = null

  companyName: string | null = null
  /** The first; the others have a row each. */
  companySubsidiaries: string | null = null
  otherSubsidiaries: CompanySubsidiaryBean[] = []
  companyRegistrationNo: string | null = null
  manpower: string | null = null
  fiscalYearStart: Date | null = null
  fiscalYearEnd: Date | null = null
  industry: Choice = null
  specialIndustry: string | null = null
  address: string | null = null
  address2: string | null = null
  region: Choice = null

  vehicleUsage: AppDropdownSelectionBean[] = []
  otherVehicleUsage: string | null = null
  lastPurchase: Choice = null
  estimateNextPurchase: Choice = null
  /** How many years the company keeps a car. */
  usageDuration: string | null = null
  purchaseDecision: Choice = null
  otherPurchaseDecision: string | null = null

  travelClaims: Choice = null
  companyCarAllowance: Choice = null
  eligibility: Choice = null
  staffPurchase: Choice = null
  currentlyLeasing: Choice = null
  leasingCompany: Choice = null
  otherLeasingCompany: string | null = null
  preferLeasing: Choice = null
  customerStatus: Choice = null
  /** Only its year counts. */
  lastKavroPurchase: Date | null = null
  estimateNextKavroPurchase: Choice = null

  /** The first vehicle; the others have a row each. */
  brand: Choice = null
  model: Choice = null
  vehicles: VehicleDetailsBean[] = []
  corporateProgramAwareness: Choice = null
  otherRemark: string | null = null
  movingForwardAction: Choice = null
  /** The server has no place for it. */
  otherMovingForwardAction: string | null = null

  constructor(fields: Partial<CorporateProspectBean> = {}) {
    Object.assign(this, fields)
    makeAutoObservable(this, { opened: false })
  }

  /** All subsidiaries as the record has them. */
  get allSubsidiaries(): string {
    const others = this.otherSubsidiaries.map(({ value }) => value)
    return splitByComma([this.companySubsidiaries?.toUpperCase(), ...others], ',')
  }

  getFiscalYear(): string | null {
    const { fiscalYearStart, fiscalYearEnd } = this
    if (!fiscalYearStart || !fiscalYearEnd) return null
    return `${dateToString(fiscalYearStart, 'MM/yyyy')}-${dateToString(fiscalYearEnd, 'MM/yyyy')}`
  }

  getLastKavroPurchaseYear(): string | null {
    return this.lastKavroPurchase && dateToString(this.lastKavroPurchase, 'yyyy')
  }

  /** Names the first thing that is missing or wrong. */
  validate(): DataResult {
    const problem = PROBLEMS.find(([isWrong]) => isWrong(this))
    return problem ? failed(problem[1]) : succeeded(null, '')
  }
}

const LONGEST_SUBSIDIARIES = 1000

const PROBLEMS: [isWrong: (bean: CorporateProspectBean) => boolean, message: string][] = [
  [(bean) => !bean.salutation, 'Please select salutation'],
  [(bean) => isOthers(bean.salutation) && !bean.salutationOther, 'Please enter salutation (others).'],
  [(bean) => !bean.firstName, 'Please enter first name'],
  [(bean) => !bean.officeMobileNo.mobileNo, 'Please enter office mobile no'],
  [
    ({ officeMobileNo: { code, mobileNo } }) => !isMobileNumberValid(code?.value ?? null, mobileNo),
    'Please enter a valid office mobile no',
  ],
  [(bean) => !bean.officeEmail, 'Please enter office email'],
  [(bean) => !isValidEmail(bean.officeEmail), 'Please enter a valid office email'],
  [
    ({ personalMobileNo: { code, mobileNo } }) =>
      Boolean(mobileNo) && !isMobileNumberValid(code?.value ?? null, mobileNo),
    'Please enter a valid personal mobile no',
  ],
  [(bean) => Boolean(bean.personalEmail) && !isValidEmail(bean.personalEmail), 'Please enter a valid personal email'],
  [(bean) => !bean.companyName, 'Please enter company name'],
  [
    (bean) => bean.allSubsidiaries.length > LONGEST_SUBSIDIARIES,
    `Company subsidiaries exceeded the maximum length of ${LONGEST_SUBSIDIARIES} characters`,
  ],
  [(bean) => !bean.companyRegistrationNo, 'Please enter company registration number'],
  [(bean) => !bean.fiscalYearStart || !bean.fiscalYearEnd, "Please select company's fiscal year"],
  [(bean) => !bean.industry, "Please select company's industry"],
  [
    (bean) => /^others/i.test(bean.industry?.title ?? '') && !bean.specialIndustry,
    "Please select company's special industry",
  ],
  [(bean) => !bean.address, "Please enter company's address"],
  [(bean) => !bean.region, "Please select company's region"],
  [(bean) => bean.vehicleUsage.length === 0, 'Please select vehicle usage'],
  [(bean) => !bean.lastPurchase, 'Please select last purchase year'],
  [(bean) => !bean.estimateNextPurchase, 'Please select next purchase year'],
  [
    (bean) => !match(bean.lastPurchase?.title, 'not applicable') && !bean.usageDuration,
    "Please enter last purchase's usage duration",
  ],
  [(bean) => !bean.purchaseDecision, 'Please select purchase decision'],
  [(bean) => !bean.travelClaims, 'Please select yes or no'],
  [(bean) => !bean.companyCarAllowance, "Please select customer's allowance"],
  [(bean) => !bean.eligibility, "Please select customer's eligibility"],
  [(bean) => !bean.staffPurchase || !bean.currentlyLeasing, 'Please select yes or no'],
  [(bean) => isYes(bean.currentlyLeasing) && !bean.leasingCompany, 'Please select leasing company'],
  [(bean) => !bean.preferLeasing, 'Please select yes or no'],
  [(bean) => !bean.customerStatus, 'Please select customer status'],
  [
    (bean) => match(bean.customerStatus?.title, 'existing') && !bean.lastKavroPurchase,
    'Please select last KAVRO purchase',
  ],
  [(bean) => !bean.estimateNextKavroPurchase, 'Please select estimated next KAVRO purchase'],
  [(bean) => !bean.corporateProgramAwareness, 'Please select yes or no'],
  [(bean) => !bean.movingForwardAction, 'Please select moving forward actions'],
]
