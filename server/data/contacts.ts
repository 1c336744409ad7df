import type { LeadCustomer } from '../../src/api/LeadCustomer'
import type { Wire } from '../Wire'
import { withPersonalAnswers } from './answers'
import { sampleBrandModels } from './brands'
import { choices } from './choices'
import { daily } from './daily'
import type { DealerCode } from './dealers'
import { hoursLater, momentAgo, write } from './moments'
import { makeCustomer } from './people'
import { type Random, random } from './random'
import { RANGE } from './range'
import { ADVISER, managerOf, type Seller, sampleManagers, sampleSellers } from './sellers'
import { isLarge } from './size'

export type Contact = Wire<LeadCustomer>

const COUNT = 400
/** As many as the app must be able to show; they all belong to one adviser. */
const LARGE_COUNT = 10_000
const UNASSIGNED_COUNT = 53

/** Who was told no, or cannot be reached: such a lead never becomes a prospect. */
const LOST = ['NOT INTERESTED', 'NOTINTERESTED', 'NO RESPONSE', 'KIV']
const RECENT = ['HOT', 'HOT', 'HOT', 'WARM', 'WARM', 'WARM', 'COLD', 'COLD', 'NOT INTERESTED', 'NO RESPONSE']
const OLDER = [...Array(6).fill('CUSTOMER'), 'WARM', 'COLD', ...LOST]
/** What led to a sale took long. */
const OLDEST = ['SALES WON', 'CUSTOMER', 'SALES WON', 'NOT INTERESTED']

export const sampleContacts = daily<Contact>(() => {
  const busiest = sampleSellers().find(({ icNumber }) => icNumber === ADVISER) as Seller
  const extra = isLarge ? makeContacts('more', Array(LARGE_COUNT).fill(busiest.userId)) : []
  return [completeContact(busiest), ...withPersonalAnswers(knownContacts()), ...unassignedLeads(), ...extra]
})

/** Everybody whom the advisers look after. Bookings, quotations and activities are theirs. */
export const knownContacts = daily<Contact>(() => makeContacts('contact', ownersOf(COUNT)))

/**
 * Written by hand: somebody of whom all is known that a booking asks. Chance gives nobody his name, nor one that would
 * stand before it in a list.
 */
function completeContact({ userId, icNumber, dealerCode }: Seller): Contact {
  const leadId = 'complete'
  const person = describePerson(leadId, dealerCode, false)
  const met = write(momentAgo(100, random(leadId)))
  return {
    ...person,
    ...{ firstName: 'Adib', lastName: 'bin Rosli', callingName: 'Adib bin Rosli', email: 'adib.rosli@mail.example' },
    ...{ salutation: 'Mr', gender: 'Male', race: 'Malay', icNumber: person.icNumber.replace(/.$/, '7') },
    ...{ leadId, salesPersonId: userId, createdBy: icNumber, leadStatus: 'WARM', prospectStatusValue: '3-6' },
    ...{ createdDate: met, modifiedDate: met, syncDate: met, convertedDate: met },
    ...{ campaignId: null, assignedDate: null, assignedBy: null, assignedByName: null },
  }
}

/** Who only left a name and a number. */
const HARDLY_KNOWN = {
  firstName: null,
  lastName: null,
  email: null,
  state: null,
  gender: null,
  race: null,
  monthlyIncome: null,
  maritalStatus: null,
  purchaseType: null,
  interestedModelsM: null,
  knowKavroThrough: null,
}

/** Until an adviser gets them, leads stand under the dealer's sales manager. */
function unassignedLeads(): Contact[] {
  const managers = sampleManagers()
  return Array.from({ length: UNASSIGNED_COUNT }, (_, index) => {
    const leadId = `lead-${index + 1}`
    const chance = random(leadId)
    const created = momentAgo(chance.int(0, 6), chance)
    const manager = managers[index % 4 === 3 ? 1 : 0] as Seller
    return {
      ...describePerson(leadId, manager.dealerCode, chance.chance(0.3)),
      ...(index % 10 === 9 && HARDLY_KNOWN),
      leadId,
      salesPersonId: manager.userId,
      leadStatus: chance.pick(['HOT', 'WARM', 'COLD']),
      createdDate: write(created),
      createdBy: null,
      modifiedDate: write(created),
      syncDate: null,
      campaignId: campaign(chance),
      assignedDate: null,
      assignedBy: null,
      assignedByName: null,
      convertedDate: null,
    }
  })
}

/** The user ids of who looks after them. */
function ownersOf(count: number): string[] {
  const shares = sampleSellers().flatMap(({ userId, share }) => Array<string>(share).fill(userId))
  const chance = random('owners of contacts')
  return Array.from({ length: count }, () => chance.pick(shares))
}

function makeContacts(name: string, owners: string[]): Contact[] {
  const sellers = new Map(sampleSellers().map((seller) => [seller.userId, seller]))
  return owners.map((owner, index) => {
    const seller = sellers.get(owner) as Seller
    const leadId = `${name}-${index + 1}`
    const chance = random(leadId)
    const isElectric = chance.chance(seller.sellsElectricCars ? 0.7 : 0.12)
    return {
      ...describePerson(leadId, seller.dealerCode, isElectric),
      ...follow(chance, seller.dealerCode),
      leadId,
      salesPersonId: seller.userId,
      createdBy: seller.icNumber,
    }
  })
}

/** What became of a contact. Most are recent. */
function follow(chance: Random, dealerCode: DealerCode) {
  const days = Math.floor(chance.next() ** 2.5 * 240)
  const leadStatus = chance.pick(days < 45 ? RECENT : days < 190 ? OLDER : OLDEST)
  const isLost = LOST.includes(leadStatus)
  const isFromCampaign = isLost || chance.chance(0.4)
  const isWaiting = isLost || (isFromCampaign && days < 45 && chance.chance(0.6))

  const created = momentAgo(days, chance)
  const assigned = hoursLater(created, chance.int(1, 5))
  const converted = isWaiting ? null : isFromCampaign ? hoursLater(assigned, chance.int(1, 40)) : created
  const manager = managerOf(dealerCode)
  const wantsTestDrive = !isWaiting && chance.chance(0.35)
  return {
    leadStatus,
    prospectStatusValue: WINDOWS[leadStatus] ?? null,
    notInterestedReason: leadStatus === 'NOT INTERESTED' ? 'Decided not to purchase now' : null,
    createdDate: write(created),
    modifiedDate: write(hoursLater(converted ?? assigned, chance.int(1, 200))),
    syncDate: write(created),
    campaignId: isFromCampaign ? campaign(chance) : null,
    assignedDate: isFromCampaign ? write(assigned) : null,
    assignedBy: isFromCampaign ? manager.userId : null,
    assignedByName: isFromCampaign ? manager.name : null,
    convertedDate: converted && write(converted),
    testDrivePref: wantsTestDrive,
    testDrivePrefReason: wantsTestDrive || isWaiting ? null : String(chance.int(1, 5)),
    testDriveStatus: wantsTestDrive ? chance.pick([null, 'Completed', 'Completed', 'Not Interested']) : null,
  }
}

const WINDOWS: Record<string, string> = {
  HOT: '1-3',
  WARM: '3-6',
  COLD: '6-12',
  ...Object.fromEntries(LOST.map((status) => [status, 'not'])),
}

const campaign = (chance: Random) => String(chance.int(701, 708))

const CARS = sampleBrandModels()

const AGE_GROUPS: [below: number, name: string][] = [
  [20, 'Less than 20 Years Old'],
  [25, '20 - 24 Years Old'],
  [30, '25 - 29 Years Old'],
  [35, '30 - 34 Years Old'],
  [40, '35 - 39 Years Old'],
  [45, '40 - 44 Years Old'],
  [50, '45 - 49 Years Old'],
]

/** The person, what they drive and what they look for. One more answer changes nothing that is drawn elsewhere. */
export function describePerson(name: string, dealerCode: DealerCode, isElectric: boolean) {
  const chance = random(`person ${name}`)
  const customer = makeCustomer(chance, dealerCode)
  const { place, age } = customer
  const hasCar = age > 22 && chance.chance(0.8)
  const hadOther = hasCar && age > 30 && chance.chance(0.5)
  const [current, former] = [chance.pick(CARS), chance.pick(CARS)]
  const models = chance.pick(RANGE.filter(({ name }) => (name === 'Kilat') === isElectric))
  return {
    firstName: customer.firstName,
    lastName: customer.lastName,
    callingName: customer.callingName,
    tinNo: chance.chance(0.4) ? `IG${chance.int(10_000_000_000, 99_999_999_999)}` : null,
    icNumber: customer.icNumber,
    postcode: place.postcode,
    cityCode: place.cityCode,
    jpjCityCode: place.cityCode,
    state: place.state,
    country: 'Malaysia',
    address: customer.street,
    address2: '',
    homeTelNo: null,
    officeTelNo: null,
    mobileTelNo: customer.mobile,
    faxNo: null,
    homeCountryCode: null,
    officeCountryCode: null,
    mobileCountryCode: '+60',
    faxCountryCode: null,
    email: customer.email,
    salutation: customer.salutation,
    salutationOther: null,
    dateOfBirth: write(customer.dateOfBirth),
    occupation: customer.occupation,
    age: String(age),
    ageGroup: AGE_GROUPS.find(([below]) => age < below)?.[1] ?? 'More than 50 Years Old',
    race: customer.race,
    nationality: 'Malaysian',
    gender: customer.isMale ? 'Male' : 'Female',
    monthlyIncome: customer.income,
    pdpaIndicator: '1',
    category: '1',
    jpjOwnerCategory: '1',
    maritalStatus: customer.maritalStatus,
    status: '1',
    modifiedBy: null,
    remarks: null,
    livingWith: chance.pick(['Parents', 'Spouse', 'Friends', null]),
    purchaseType: hasCar ? chance.pick(['Replacement', 'Additional']) : 'First Car',
    currentlyVehicle: hasCar,
    answerCurrentlyVehicle: hasCar ? 'Own Vehicle' : null,
    currentCarBrand: hasCar ? current.brand : null,
    currentCarModel: hasCar ? current.model : null,
    currentCarUsagePeriod: hasCar ? chance.pick(['Less than 1 year', '1 - 5 years', 'More than 5 years']) : null,
    anotherVehicleBefore: hadOther,
    purchaseBrand: hadOther ? former.brand : null,
    purchaseModel: hadOther ? former.model : null,
    purchaseModelPeriod: hadOther ? '1 - 5 years' : null,
    carsAtHome: hasCar ? '1' : '0',
    carBrandAtHome1: hasCar ? current.brand : null,
    carModelAtHome1: hasCar ? current.model : null,
    carBrandAtHome2: null,
    carModelAtHome2: null,
    carBrandAtHome3: null,
    carModelAtHome3: null,
    carBrandAtHome4: null,
    carModelAtHome4: null,
    // Forms store names, the maker's website the models' ids.
    interestedModelsM: [chance.chance(0.5) ? models.name : models.id],
    factorsPurchaseCar: some(choices('purchase_factors'), chance),
    purchaseIntention: some(choices('purchase_intention'), chance),
    knowKavroThrough: chance.pick(choices('prospect_survey')),
    notInterestedReason: null,
    prospectStatusValue: null,
    testDrivePref: false,
    testDrivePrefReason: null,
    testDriveStatus: null,
    evStatus: isElectric,
  }
}

/** One to three of them, in their order. */
function some<Item>(items: Item[], chance: Random): Item[] {
  const first = chance.int(0, items.length - 1)
  return items.slice(first, first + chance.int(1, 3))
}
