import {
  type CorporateLeadCustomer,
  CorporateLeadCustomerEnt,
  readFiscalYear,
  writeFiscalYear,
} from '../../api/CorporateLeadCustomer'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { newNumber, readNumber, writeNumber } from '../../forms/numbers'
import {
  type Choices,
  isYes,
  keepEntries,
  readAnswer,
  readChoices,
  readTexts,
  type Texts,
  titlesOf,
  writeChoices,
  writeTexts,
} from '../../forms/recordFields'
import { getBrands, getModelByBrand } from '../../masterdata/brands'
import * as lists from '../../masterdata/companyLists'
import { keepEntry } from '../../masterdata/findEntry'
import { getSalutations } from '../../masterdata/personLists'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { DATE_TIME, dateToString, stringToDate } from '../../qel/core/QELDTUtil'
import { SyncBloc } from '../../sync/SyncBloc'
import { layOver } from '../layOver'
import { newRecord } from '../newRecord'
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

/** A stored company as the form has it; null when the contact is gone. */
export async function getEditCorporateProspectBean(leadId: string): Promise<CorporateProspectBean | null> {
  const row = await SyncServiceDB.getCorporateCustomerById(leadId)
  if (row?.status !== '1') return null
  const [choices, usages, [main, ...vehicles]] = await Promise.all([
    readChoices(CHOICES, row),
    lists.getVehicleUsage(),
    readVehicles(row),
  ])
  const [companySubsidiaries = null, ...otherSubsidiaries] = row.companySubsidiaries?.split(',') ?? []
  const fiscalYear = readFiscalYear(row.fiscalYear)
  return new CorporateProspectBean({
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
    travelClaims: readAnswer(row.travelClaims),
    staffPurchase: readAnswer(row.staffPurchase),
    currentlyLeasing: readAnswer(row.currentlyLeasing),
    preferLeasing: readAnswer(row.preferLeasing),
    corporateProgramAwareness: readAnswer(row.corporateProgramAwareness),
    lastKavroPurchase: row.lastKavroPurchase ? stringToDate(row.lastKavroPurchase, DATE_TIME) : null,
    brand: main?.brand ?? null,
    model: main?.model ?? null,
    vehicles: row.otherBrandsModel
      ? [...vehicles, new VehicleDetailsBean({ isOther: true, otherBrandsModel: row.otherBrandsModel })]
      : vehicles,
  })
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

/** Sends the company, new or changed, to the server, whose answer brings the row that the device then shows. Answers with the id. */
export async function saveNewCorporateProspect(bean: CorporateProspectBean): Promise<DataResult<string>> {
  const stored = await SyncServiceDB.getCorporateCustomerById(bean.uuid)
  if (bean.isEdit && stored?.status !== '1') return failed('Contact not found')
  const before = CorporateLeadCustomerEnt.newInstance(stored ?? (await newRecord(bean.uuid)))
  const result = await SyncBloc.syncCorporateCustomers({ newLeads: [writeCompany(bean, before)] })
  return { ...result, data: bean.uuid }
}

function writeCompany(bean: CorporateProspectBean, before: CorporateLeadCustomer): CorporateLeadCustomer {
  const { fiscalYearStart, fiscalYearEnd, lastKavroPurchase, estimateNextKavroPurchase: plan } = bean
  const vehicles = [bean, ...bean.vehicles.filter(({ isOther }) => !isOther)]
  return layOver(before, {
    ...writeChoices(CHOICES, bean),
    ...writeTexts(TEXTS, bean),
    ...writeNumber('OFFICE', bean.officeMobileNo),
    ...writeNumber('MOBILE', bean.personalMobileNo),
    companySubsidiaries: bean.allSubsidiaries,
    vehicleUsage: titlesOf(bean.vehicleUsage),
    travelClaims: writeAnswer(bean.travelClaims),
    staffPurchase: writeAnswer(bean.staffPurchase),
    currentlyLeasing: writeAnswer(bean.currentlyLeasing),
    preferLeasing: writeAnswer(bean.preferLeasing),
    corporateProgramAwareness: writeAnswer(bean.corporateProgramAwareness),
    // A date cannot be taken away again: without one, what is stored and cannot be read stands.
    ...(fiscalYearStart && fiscalYearEnd && { fiscalYear: writeFiscalYear(fiscalYearStart, fiscalYearEnd) }),
    ...(lastKavroPurchase && { lastKavroPurchase: dateToString(lastKavroPurchase, DATE_TIME) }),
    // How soon they mean to buy follows from the plan.
    ...(plan && plan.title !== before.estimateNextKavroPurchase && { prospectStatusValue: plan.subValue }),
    brands: vehicles.map(({ brand }) => brand?.title ?? ''),
    models: vehicles.map(({ model }) => model?.title ?? ''),
    otherBrandsModel: bean.vehicles.find(({ isOther }) => isOther)?.otherBrandsModel ?? null,
    modifiedDate: new Date(),
  })
}

const writeAnswer = (answer: AppDropdownSelectionBean | null) => answer && `${isYes(answer)}`
