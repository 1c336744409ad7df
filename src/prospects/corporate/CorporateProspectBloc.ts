import {
  type CorporateLeadCustomer,
  CorporateLeadCustomerEnt,
  readFiscalYear,
  writeFiscalYear,
} from '../../api/CorporateLeadCustomer'
import { changeCompany } from '../../contacts/contactChanges'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { newNumber, readNumber, writeNumber } from '../../forms/numbers'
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
import * as lists from '../../masterdata/companyLists'
import { keepEntry } from '../../masterdata/findEntry'
import { getSalutations } from '../../masterdata/personLists'
import type { DataResult } from '../../qel/core/DataResult'
import { DATE_TIME, dateToString, stringToDate } from '../../qel/core/QELDTUtil'
import { SyncBloc } from '../../sync/SyncBloc'
import { layOver } from '../layOver'
import { newRecord } from '../newRecord'
import { type Groups, takeChanges } from '../takeChanges'
import { CompanySubsidiaryBean } from './CompanySubsidiaryBean'
import { CorporateProspectBean } from './CorporateProspectBean'
import { VehicleDetailsBean } from './VehicleDetailsBean'

const CHOICES = {
  salutation: ['salutation', () => getSalutations()],
  industry: ['industry', lists.getCompanyIndustry],
  region: ['region', lists.getRegion],
  lastPurchase: ['lastPurchase', lists.getLastPurchase],
  estimateNextPurchase: ['estimateNextPurchase', lists.getEstNextPurchase],
  purchaseDecision: ['purchaseDecision', lists.getPurchaseDecision],
  companyCarAllowance: ['companyCarAllowance', lists.getCompanyCarAllowance],
  eligibility: ['eligibility', lists.getEligibility],
  leasingCompany: ['leasingCompany', lists.getLeasingCompanies],
  customerStatus: ['customerStatus', lists.getCustomerStatus],
  estimateNextKavroPurchase: ['estimateNextKavroPurchase', lists.getEstNextKavroPurchase],
  movingForwardAction: ['movingForwardAction', lists.getMovingForwardAction],
} satisfies Choices<CorporateLeadCustomer>

const TEXTS = {
  salutationOther: 'salutationOther',
  firstName: 'firstName',
  lastName: 'lastName',
  tinNo: 'tinNo',
  officeEmail: 'workingEmail',
  personalEmail: 'email',
  companyName: 'companyName',
  companyRegistrationNo: 'companyRegistrationNo',
  manpower: 'manPower',
  specialIndustry: 'specialIndustry',
  address: 'address',
  address2: 'address2',
  otherVehicleUsage: 'otherVehicleUsage',
  usageDuration: 'usageDuration',
  otherPurchaseDecision: 'otherPurchaseDecision',
  otherLeasingCompany: 'otherLeasingCompany',
  otherRemark: 'remarks',
} satisfies Texts<CorporateLeadCustomer>

const ANSWERS = {
  travelClaims: 'travelClaims',
  staffPurchase: 'staffPurchase',
  currentlyLeasing: 'currentlyLeasing',
  preferLeasing: 'preferLeasing',
  corporateProgramAwareness: 'corporateProgramAwareness',
} satisfies Answers<CorporateLeadCustomer>

const IN_CAPITALS = ['companyName', 'firstName', 'lastName', 'companyRegistrationNo', 'address'] as const

const GROUPS: Groups<CorporateLeadCustomer> = [
  ['salutation', 'salutationOther'],
  ['officeCountryCode', 'officeTelNo'],
  ['mobileCountryCode', 'mobileTelNo'],
  ['industry', 'specialIndustry'],
  ['vehicleUsage', 'otherVehicleUsage'],
  ['purchaseDecision', 'otherPurchaseDecision'],
  ['currentlyLeasing', 'leasingCompany', 'otherLeasingCompany'],
  ['customerStatus', 'lastKavroPurchase'],
  ['estimateNextKavroPurchase', 'prospectStatusValue'],
  ['brands', 'models', 'otherBrandsModel'],
]

/** All that a record fills of the form: a field that is not read is an error. */
type Stored = Omit<
  CorporateProspectBean,
  'opened' | 'otherMovingForwardAction' | 'allSubsidiaries' | 'getFiscalYear' | 'getLastKavroPurchaseYear' | 'validate'
>

/** A stored company as the form has it; null when the contact is gone. */
export async function getEditCorporateProspectBean(leadId: string): Promise<CorporateProspectBean | null> {
  const row = await SyncServiceDB.getCorporateCustomerById(leadId)
  if (row?.status !== '1') return null
  const [choices, usages, [main, ...others]] = await Promise.all([
    readChoices(CHOICES, row),
    lists.getVehicleUsage(),
    readVehicles(row),
  ])
  const [companySubsidiaries = null, ...otherSubsidiaries] = row.companySubsidiaries?.split(',') ?? []
  const fiscalYear = readFiscalYear(row.fiscalYear)
  const vehicles = others.filter(isFilled)
  const bean = new CorporateProspectBean({
    uuid: leadId,
    isEdit: true,
    ...choices,
    ...readTexts(TEXTS, row),
    officeMobileNo: readNumber(row, 'OFFICE') ?? newNumber('OFFICE'),
    personalMobileNo: readNumber(row, 'MOBILE') ?? newNumber('MOBILE'),
    companySubsidiaries,
    otherSubsidiaries: otherSubsidiaries.map((each) => new CompanySubsidiaryBean(each)),
    fiscalYearStart: fiscalYear?.start ?? null,
    fiscalYearEnd: fiscalYear?.end ?? null,
    vehicleUsage: keepEntries(usages, row.vehicleUsage),
    ...readAnswers(ANSWERS, row),
    lastKavroPurchase: row.lastKavroPurchase ? stringToDate(row.lastKavroPurchase, DATE_TIME) : null,
    brand: main?.brand ?? null,
    model: main?.model ?? null,
    vehicles: row.otherBrandsModel
      ? [...vehicles, new VehicleDetailsBean({ isOther: true, otherBrandsModel: row.otherBrandsModel })]
      : vehicles,
  } satisfies Stored)
  bean.opened = writeCompany(bean)
  return bean
}

async function readVehicles({ brands, models }: CorporateLeadCustomer): Promise<VehicleDetailsBean[]> {
  const known = await getBrands()
  const reading = (brands ?? []).map(async (brand, index) => {
    const model = models?.[index]
    return new VehicleDetailsBean({
      brand: keepEntry(known, brand),
      model: model ? keepEntry(await getModelByBrand(brand), model) : null,
    })
  })
  return Promise.all(reading)
}

/** The first vehicle has its place in the record even when it is empty, a further one has not. */
const isFilled = ({ brand, isOther }: VehicleDetailsBean) => brand !== null && !isOther

/** Sends the company, new or changed, to the server, whose answer brings the row that the device then shows. Answers with the id. */
export async function saveNewCorporateProspect(bean: CorporateProspectBean): Promise<DataResult<string>> {
  const { uuid: leadId, isEdit } = bean
  const changes = { ...takeChanges(bean, writeCompany(bean), GROUPS), modifiedDate: new Date() }
  const result = isEdit
    ? await changeCompany(leadId, (newest) => layOver(newest, changes))
    : await SyncBloc.syncCorporateCustomers({ newLeads: [layOver(await newCompany(leadId), changes)] })
  return { ...result, data: leadId }
}

/** What a new company begins with. After a lost answer it may be stored already. */
async function newCompany(leadId: string): Promise<CorporateLeadCustomer> {
  const stored = await SyncServiceDB.getCorporateCustomerById(leadId)
  const more = { vehicleUsage: [], companySubsidiaries: '', brands: [''], models: [''] }
  return CorporateLeadCustomerEnt.newInstance(stored ?? { ...(await newRecord(leadId)), ...more })
}

function writeCompany(bean: CorporateProspectBean): Partial<CorporateLeadCustomer> {
  const { fiscalYearStart, fiscalYearEnd, lastKavroPurchase, estimateNextKavroPurchase: plan } = bean
  const vehicles = [bean, ...bean.vehicles.filter(isFilled)]
  return {
    ...writeChoices(CHOICES, bean),
    ...writeTexts(TEXTS, bean),
    ...Object.fromEntries(IN_CAPITALS.map((name) => [name, bean[name]?.toUpperCase() ?? null])),
    ...writeNumber('OFFICE', bean.officeMobileNo),
    ...writeNumber('MOBILE', bean.personalMobileNo),
    companySubsidiaries: bean.allSubsidiaries,
    vehicleUsage: titlesOf(bean.vehicleUsage),
    ...writeAnswers(ANSWERS, bean, String),
    // A date cannot be taken away again: without one, what is stored and cannot be read stands.
    ...(fiscalYearStart && fiscalYearEnd && { fiscalYear: writeFiscalYear(fiscalYearStart, fiscalYearEnd) }),
    ...(lastKavroPurchase && { lastKavroPurchase: dateToString(lastKavroPurchase, DATE_TIME) }),
    // How soon they mean to buy follows from the plan.
    ...(plan && { prospectStatusValue: plan.subValue }),
    brands: vehicles.map(({ brand }) => brand?.title ?? ''),
    models: vehicles.map(({ model }) => model?.title ?? ''),
    otherBrandsModel: bean.vehicles.find(({ isOther }) => isOther)?.otherBrandsModel ?? null,
  }
}
