import type { CorporateLeadCustomer } from '../../src/api/CorporateLeadCustomer'
import type { Wire } from '../Wire'
import { withCorporateAnswers } from './answers'
import { choices } from './choices'
import { daily } from './daily'
import { hoursLater, momentAgo, write } from './moments'
import { makeCustomer, makeOfficeNumber, makeStreet } from './people'
import { type Random, random } from './random'
import { RANGE } from './range'
import { managerOf, sampleSellers } from './sellers'

export type Company = Wire<CorporateLeadCustomer>

const COUNT = 48

export const sampleCompanies = daily<Company>(() => withCorporateAnswers(knownCompanies()))

/** Companies buy from the head office. */
export const knownCompanies = daily<Company>(() => {
  const sellers = sampleSellers().filter(({ dealerCode }) => dealerCode === 'HQ08')
  const shares = sellers.flatMap((seller) => Array<typeof seller>(seller.share).fill(seller))
  const manager = managerOf('HQ08')

  return Array.from({ length: COUNT }, (_, index) => {
    const leadId = `company-${index + 1}`
    const chance = random(leadId)
    const seller = chance.pick(shares)
    const created = momentAgo(Math.floor(chance.next() ** 2 * 200), chance)
    const isLead = chance.chance(0.25)
    const isElectric = chance.chance(0.3)
    return {
      ...describeCompany(leadId),
      leadId,
      salesPersonId: seller.userId,
      createdBy: seller.icNumber,
      leadStatus: chance.pick(
        isLead ? ['HOT', 'WARM', 'COLD', 'NOT INTERESTED'] : ['HOT', 'HOT', 'WARM', 'COLD', 'CUSTOMER'],
      ),
      createdDate: write(created),
      modifiedDate: write(hoursLater(created, chance.int(1, 300))),
      syncDate: write(created),
      assignedDate: isLead ? write(created) : null,
      assignedBy: isLead ? manager.userId : null,
      convertedDate: isLead ? null : write(created),
      evStatus: isElectric,
    }
  })
})

export const NAMES = [
  'Anjung',
  'Bayu',
  'Cahaya',
  'Delima',
  'Embun',
  'Gemala',
  'Intan',
  'Jati',
  'Kasturi',
  'Lestari',
  'Mekar',
  'Nilam',
  'Puncak',
  'Rimba',
  'Samudera',
  'Tanjung',
]
const TRADES = [
  'Builders',
  'Catering',
  'Courier',
  'Electrical',
  'Engineering',
  'Foods',
  'Logistics',
  'Medical Supplies',
  'Plantation',
  'Security',
  'Travel',
  'Utilities',
]

export function makeCompanyName(chance: Random): string {
  const first = chance.pick(NAMES)
  const second = chance.pick(NAMES.filter((name) => name !== first))
  return `${first} ${second} ${chance.pick(TRADES)} Sdn Bhd`.toUpperCase()
}
export const makeCompanyNumber = (chance: Random) => `${chance.int(2004, 2022)}01${chance.int(100_000, 999_999)}`

/** The company with the person who buys for it. */
function describeCompany(name: string) {
  const chance = random(`description of ${name}`)
  const buyer = makeCustomer(chance, 'HQ08')
  const companyName = makeCompanyName(chance)
  const isLeasing = chance.chance(0.4)
  const thisYear = new Date().getFullYear()
  const lastPurchase = chance.chance(0.5) ? thisYear - chance.int(1, 5) : null
  const fleet = [chance.pick(RANGE), chance.pick(RANGE)]
  const plan = chance.int(0, 3)
  return {
    firstName: buyer.firstName.toUpperCase(),
    lastName: buyer.lastName.toUpperCase(),
    salutation: buyer.salutation,
    salutationOther: null,
    mobileTelNo: buyer.mobile,
    mobileCountryCode: '+60',
    email: buyer.email,
    workingEmail: `purchasing@${companyName.toLowerCase().split(' ').slice(0, 2).join('')}.example`,
    officeTelNo: makeOfficeNumber(chance),
    officeCountryCode: '+60',
    companyName,
    companyRegistrationNo: makeCompanyNumber(chance),
    companySubsidiaries: chance.chance(0.3) ? `${makeCompanyName(chance)},${makeCompanyName(chance)}` : null,
    tinNo: `C${chance.int(1_000_000_000, 9_999_999_999)}`,
    address: makeStreet(chance).toUpperCase(),
    address2: null,
    region: chance.pick(choices('propsect_region')),
    manPower: String(chance.int(2, 90) * 10),
    fiscalYear: `01/${thisYear} - 12/${thisYear}`,
    industry: chance.pick(choices('company_industry').slice(0, -1)),
    specialIndustry: null,
    vehicleUsage: [chance.pick(choices('propsect_vehicle_usage').slice(0, -1))],
    otherVehicleUsage: null,
    usageDuration: String(chance.int(3, 9)),
    lastPurchase: String(lastPurchase ?? 'Not Applicable'),
    estimateNextPurchase: chance.pick(choices('propsect_purchase_trend_next_purchase')),
    purchaseDecision: chance.pick(choices('propsect_purchase_trend_purchase_decision').slice(0, -1)),
    otherPurchaseDecision: null,
    travelClaims: String(chance.chance(0.5)),
    companyCarAllowance: chance.pick(['Management', 'Staff', 'Not Applicable']),
    eligibility: chance.pick(choices('propsect_staff_benefits')),
    staffPurchase: String(chance.chance(0.3)),
    currentlyLeasing: String(isLeasing),
    leasingCompany: isLeasing ? chance.pick(choices('propsect_leasing').slice(0, -1)) : null,
    otherLeasingCompany: null,
    preferLeasing: String(isLeasing),
    customerStatus: lastPurchase ? 'Existing' : 'New',
    lastKavroPurchase: lastPurchase === null ? null : `${lastPurchase - chance.int(0, 3)}-01-01 00:00:00`,
    estimateNextKavroPurchase: choices('propsect_next_kavro_purchase')[plan] ?? null,
    prospectStatusValue: ['1-3', '3-6', '6-12', 'not'][plan] ?? null,
    brands: fleet.map(() => 'KAVRO'),
    models: fleet.map(({ name }) => name),
    otherBrandsModel: null,
    vehicleRemarks: null,
    corporateProgramAwareness: String(chance.chance(0.6)),
    movingForwardAction: chance.pick(choices('propsect_moving_forward_actions').slice(0, -1)),
    remarks: null,
    notInterestedReason: null,
    modifiedBy: null,
    status: '1',
    testDrivePref: false,
    testDrivePrefReason: null,
    testDriveStatus: null,
  }
}
