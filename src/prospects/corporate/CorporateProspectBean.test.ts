import { expect, test } from 'vitest'
import { getNoSelection, getYesSelection } from '../../masterdata/surveyLists'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { entry } from '../../model/entry'
import { CompanySubsidiaryBean } from './CompanySubsidiaryBean'
import { CorporateProspectBean } from './CorporateProspectBean'

const any = entry('any')
const [yes, no] = [getYesSelection(), getNoSelection()]
const number = (mobileNo: string) => new ContactNumberBean({ mobileNo })
const subsidiaries = (last: number) => [
  new CompanySubsidiaryBean('B'.repeat(499)),
  new CompanySubsidiaryBean('C'.repeat(last)),
]

test('a company is asked for one thing after the other', () => {
  const bean = new CorporateProspectBean()
  const steps: [message: string, answers: Partial<CorporateProspectBean>][] = [
    ['Please select salutation', { salutation: entry('13', 'OTHERS') }],
    ['Please enter salutation (others).', { salutationOther: 'Toh Puan' }],
    ['Please enter first name', { firstName: 'Aminah' }],
    ['Please enter office mobile no', { officeMobileNo: number('3-1234') }],
    ['Please enter a valid office mobile no', { officeMobileNo: number('3-12345678') }],
    ['Please enter office email', { officeEmail: 'aminah' }],
    ['Please enter a valid office email', { officeEmail: 'a@example.com', personalMobileNo: number('12') }],
    ['Please enter a valid personal mobile no', { personalMobileNo: number(''), personalEmail: 'aminah' }],
    ['Please enter a valid personal email', { personalEmail: '' }],
    [
      'Please enter company name',
      { companyName: 'BAYU', companySubsidiaries: 'A', otherSubsidiaries: subsidiaries(499) },
    ],
    ['Company subsidiaries exceeded the maximum length of 1000 characters', { otherSubsidiaries: subsidiaries(498) }],
    ['Please enter company registration number', { companyRegistrationNo: '1', fiscalYearStart: new Date(2027, 3) }],
    ["Please select company's fiscal year", { fiscalYearEnd: new Date(2028, 2) }],
    ["Please select company's industry", { industry: entry('9', 'Others (Please Specify)') }],
    ["Please select company's special industry", { specialIndustry: 'Falconry' }],
    ["Please enter company's address", { address: '1 Jalan Bakri' }],
    ["Please select company's region", { region: any }],
    ['Please select vehicle usage', { vehicleUsage: [any] }],
    ['Please select last purchase year', { lastPurchase: entry('2025') }],
    ['Please select next purchase year', { estimateNextPurchase: any }],
    ["Please enter last purchase's usage duration", { lastPurchase: entry('Not Applicable') }],
    ['Please select purchase decision', { purchaseDecision: any }],
    ['Please select yes or no', { travelClaims: no }],
    ["Please select customer's allowance", { companyCarAllowance: any }],
    ["Please select customer's eligibility", { eligibility: any }],
    ['Please select yes or no', { staffPurchase: no }],
    ['Please select yes or no', { currentlyLeasing: yes }],
    ['Please select leasing company', { currentlyLeasing: no }],
    ['Please select yes or no', { preferLeasing: no }],
    ['Please select customer status', { customerStatus: entry('1', 'Existing') }],
    ['Please select last KAVRO purchase', { lastKavroPurchase: new Date() }],
    ['Please select estimated next KAVRO purchase', { estimateNextKavroPurchase: any }],
    ['Please select yes or no', { corporateProgramAwareness: yes }],
    ['Please select moving forward actions', { movingForwardAction: any }],
  ]
  for (const [message, answers] of steps) {
    expect(bean.validate()).toMatchObject({ success: false, message })
    Object.assign(bean, answers)
  }
  expect(bean.validate()).toMatchObject({ success: true, message: '' })
  expect(bean.getFiscalYear()).toBe('04/2027-03/2028')
})
