import { type LeadCustomer, LeadCustomerEnt } from '../../api/LeadCustomer'
import { changePerson } from '../../contacts/contactChanges'
import { loadModelNames } from '../../contacts/modelNames'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { joinNames } from '../../forms/names'
import { FURTHER_NUMBERS, newNumber, readNumber, writeNumber } from '../../forms/numbers'
import {
  type Answers,
  type Choices,
  keepEntries,
  readAnswers,
  readChoices,
  readTexts,
  type Texts,
  titlesOf,
  writeAnswers,
  writeChoices,
  writeTexts,
} from '../../forms/recordFields'
import { getBrands, getModelByBrand } from '../../masterdata/brands'
import { getCountries } from '../../masterdata/countries'
import { getGenders, getIncomeRange, getMaritalStatus, getRaces, getSalutations } from '../../masterdata/personLists'
import {
  findByPostcode,
  getCityByCityCode,
  getCityByPostcode,
  getStateByPostCode,
  getStates,
} from '../../masterdata/places'
import * as lists from '../../masterdata/surveyLists'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { entry } from '../../model/entry'
import type { DataResult } from '../../qel/core/DataResult'
import { SyncBloc } from '../../sync/SyncBloc'
import { layOver } from '../layOver'
import { newRecord } from '../newRecord'
import { type Groups, takeChanges } from '../takeChanges'
import { IndividualProspectBean } from './IndividualProspectBean'

const CHOICES = {
  salutation: ['salutation', () => getSalutations()],
  maritalStatus: ['maritalStatus', getMaritalStatus],
  gender: ['gender', getGenders],
  race: ['race', getRaces],
  state: ['state', () => getStates()],
  country: ['country', getCountries],
  monthlyIncome: ['monthlyIncome', getIncomeRange],
  currentVehicleOwnership: ['answerCurrentlyVehicle', lists.getVehicleOwnership],
  currentVehicleBrand: ['currentCarBrand', getBrands],
  currentVehicleModel: ['currentCarModel', ({ currentCarBrand }) => getModelByBrand(currentCarBrand)],
  currentUsagePeriod: ['currentCarUsagePeriod', lists.getCarUsagePeriod],
  previousBrand: ['purchaseBrand', getBrands],
  previousModel: ['purchaseModel', ({ purchaseBrand }) => getModelByBrand(purchaseBrand)],
  previousUsagePeriod: ['purchaseModelPeriod', lists.getCarUsagePeriod],
  replacePeriod: ['prospectStatusValue', lists.getReplacePeriod, 'subValue'],
  typeOfPurchase: ['purchaseType', lists.getTypeOfPurchase],
  knowThrough: ['knowKavroThrough', lists.getKnowThrough],
  testDrivePrefReason: ['testDrivePrefReason', lists.getTestDrivePrefReasons, 'value'],
} satisfies Choices<LeadCustomer>

const TEXTS = {
  salutationOther: 'salutationOther',
  firstName: 'firstName',
  lastName: 'lastName',
  tinNo: 'tinNo',
  email: 'email',
  postcode: 'postcode',
} satisfies Texts<LeadCustomer>

const ANSWERS = {
  currentlyDriving: 'currentlyVehicle',
  hasPurchasedBefore: 'anotherVehicleBefore',
  testDrivePref: 'testDrivePref',
} satisfies Answers<LeadCustomer>

const GROUPS: Groups<LeadCustomer> = [
  ['salutation', 'salutationOther'],
  ['mobileCountryCode', 'mobileTelNo'],
  ['homeCountryCode', 'homeTelNo'],
  ['officeCountryCode', 'officeTelNo'],
  ['faxCountryCode', 'faxNo'],
  ['postcode', 'state', 'cityCode', 'country'],
  ['currentlyVehicle', 'answerCurrentlyVehicle', 'currentCarBrand', 'currentCarModel', 'currentCarUsagePeriod'],
  ['anotherVehicleBefore', 'purchaseBrand', 'purchaseModel', 'purchaseModelPeriod'],
  ['testDrivePref', 'testDrivePrefReason'],
]

/** All that a record fills of the form: a field that is not read is an error. */
type Stored = Omit<IndividualProspectBean, 'opened' | 'homeContact' | 'officeContact' | 'faxContact'>

/** A stored person as the form has it; null when the contact is gone. */
export async function getEditIndividualProspectBean(leadId: string): Promise<IndividualProspectBean | null> {
  const row = await SyncServiceDB.getLeadCustomerById(leadId)
  if (row?.status !== '1') return null
  const [choices, [home], city, models, intentions, factors] = await Promise.all([
    readChoices(CHOICES, row),
    getCountries(),
    readCity(row),
    readModels(row),
    lists.getPurchaseIntentions(),
    lists.getPurchaseFactors(),
  ])
  const bean = new IndividualProspectBean({
    uuid: leadId,
    isEdit: true,
    ...choices,
    state: choices.state ?? (await findByPostcode(row, getStateByPostCode)),
    city,
    country: choices.country ?? home ?? null,
    ...readTexts(TEXTS, row),
    mobileNo: readNumber(row, 'MOBILE') ?? newNumber('MOBILE'),
    otherContacts: FURTHER_NUMBERS.flatMap((type) => readNumber(row, type) ?? []),
    ...readAnswers(ANSWERS, row),
    interestedModels: models,
    purchaseIntentions: keepEntries(intentions, row.purchaseIntention),
    purchaseFactors: keepEntries(factors, row.factorsPurchaseCar),
  } satisfies Stored)
  bean.opened = writePerson(bean)
  return bean
}

/** The city that is stored, and the postcode's only where none is. */
async function readCity(row: LeadCustomer): Promise<AppDropdownSelectionBean | null> {
  const { cityCode } = row
  return cityCode ? ((await getCityByCityCode(cityCode)) ?? entry(cityCode)) : findByPostcode(row, getCityByPostcode)
}

/** Forms store names, the maker's website ids, of which one text may hold several. */
async function readModels({ interestedModelsM }: LeadCustomer): Promise<AppDropdownSelectionBean[]> {
  const [models, names] = await Promise.all([lists.getInterestedModels(), loadModelNames()])
  const texts = interestedModelsM?.flatMap((text) => text.split(',')).map((text) => text.trim())
  return keepEntries(models, texts?.map((text) => names.get(text) ?? text) ?? null)
}

/** Sends the person, new or changed, to the server, whose answer brings the row that the device then shows. Answers with the id. */
export async function saveNewIndividualProspect(bean: IndividualProspectBean): Promise<DataResult<string>> {
  const { uuid: leadId, isEdit } = bean
  const changes = takeChanges(bean, writePerson(bean), GROUPS)
  const result = isEdit
    ? await changePerson(leadId, (newest) => layOverPerson(newest, changes))
    : await SyncBloc.syncLeadCustomers({ newLeads: [layOverPerson(await newPerson(leadId), changes)] })
  return { ...result, data: leadId }
}

/** What a new person begins with. After a lost answer they may be stored already. */
async function newPerson(leadId: string): Promise<LeadCustomer> {
  const more = {
    ...{ age: '0', address: '', address2: '', currentlyVehicle: false, anotherVehicleBefore: false },
    ...{ interestedModelsM: [], purchaseIntention: [], factorsPurchaseCar: [] },
  }
  const stored = await SyncServiceDB.getLeadCustomerById(leadId)
  return LeadCustomerEnt.newInstance(stored ?? { ...(await newRecord(leadId)), ...more })
}

function layOverPerson(before: LeadCustomer, changes: Partial<LeadCustomer>): LeadCustomer {
  const person = layOver(before, { ...changes, modifiedDate: new Date() })
  const name = joinNames(person)
  if (name !== joinNames(before)) person.callingName = name
  if (person.cityCode !== before.cityCode) person.jpjCityCode = person.cityCode
  return person
}

function writePerson(bean: IndividualProspectBean): Partial<LeadCustomer> {
  return {
    ...writeChoices(CHOICES, bean),
    ...writeTexts(TEXTS, bean),
    tinNo: bean.tinNo?.toUpperCase() ?? null,
    cityCode: bean.city?.value ?? null,
    ...writeNumber('MOBILE', bean.mobileNo),
    ...writeNumber('HOME', bean.homeContact),
    ...writeNumber('OFFICE', bean.officeContact),
    ...writeNumber('FAX', bean.faxContact),
    ...writeAnswers(ANSWERS, bean, (isYes) => isYes),
    interestedModelsM: titlesOf(bean.interestedModels),
    purchaseIntention: titlesOf(bean.purchaseIntentions),
    factorsPurchaseCar: titlesOf(bean.purchaseFactors),
  }
}
