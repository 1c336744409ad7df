import { SyncServiceDB } from '../db/SyncServiceDB'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import type { BookingCategory } from '../model/BookingCategory'
import { entry } from '../model/entry'
import { PaymentMethod } from '../model/PaymentMethod'
import { match } from '../qel/core/QELStringUtil'
import { hasIPayInfo } from '../user/UserBloc'
import { byText, configList } from './configList'

/** What decides who may buy. A booking has these fields. */
interface Sale {
  readonly priceType: AppDropdownSelectionBean | null
  readonly priceStructure: AppDropdownSelectionBean | null
  readonly category: AppDropdownSelectionBean | null
}

export const getFinanceType = configList('finance_type')
export const getRegistrationType = configList('registration_type')

export function getPriceType(): AppDropdownSelectionBean[] {
  return [entry('normal', 'Normal'), entry('special', 'Special')]
}

const getAllPriceStructures = configList('price_structure')

/** The groups of buyers with special prices, for a normal booking or for a fleet. */
export async function getPriceStructure(isNormal: boolean): Promise<AppDropdownSelectionBean[]> {
  const structures = await getAllPriceStructures()
  return structures
    .filter(({ subValue }) => match(subValue, isNormal ? 'normal' : 'fleet'))
    .map((each) => (match(each.title, 'GovernmentPBT') ? entry(each.value, 'Government-PBT', each) : each))
}

const PRIVATE = entry<BookingCategory>('PRIVATE', 'Private', { payload: 'PRIVATE' })
export const COMPANY = entry<BookingCategory>('COMPANY', 'Company', { payload: 'COMPANY' })
const GOVERNMENT = entry<BookingCategory>('GOVERNMENT', 'Government', { payload: 'GOVERNMENT' })

/** Special prices that one kind of buyer alone can have. */
const ONLY_BUYERS = new Map([
  ['government-pbt', GOVERNMENT],
  ['government', GOVERNMENT],
  ['pakar', PRIVATE],
  ['parliament', PRIVATE],
  ['tourism', COMPANY],
])

/** Who can buy at a price; without one, all. */
export function getBookingCategories(
  sale?: Pick<Sale, 'priceType' | 'priceStructure'>,
): AppDropdownSelectionBean<BookingCategory>[] {
  const structure = sale?.priceType?.value === 'special' && sale.priceStructure?.title.toLowerCase()
  const only = structure && ONLY_BUYERS.get(structure)
  return only ? [only] : [PRIVATE, COMPANY, GOVERNMENT]
}

const getAllOwnerCategories = configList('jpj_owner_category')

/** The road transport department's categories that a sale may name; without one, all of them. */
export async function getJPJOwnerCategory(sale?: Sale): Promise<AppDropdownSelectionBean[]> {
  if (!sale) return getAllOwnerCategories()
  const marks = marksOf(sale) // before the wait, so that a pick-list follows the sale
  const categories = await getAllOwnerCategories()
  return categories.filter(({ subValue }) => marks?.every((mark) => subValue?.includes(mark))).sort(byText)
}

/** What the server writes beside the owner categories that the sale may name. */
function marksOf({ priceType, priceStructure, category }: Sale): string[] | null {
  const buyer = category?.title.toLowerCase()
  if (!buyer) return null
  if (priceType?.value === 'normal') return ['normal', buyer]
  const structure = priceType?.value === 'special' && priceStructure?.title.replaceAll('-', '').toLowerCase()
  return structure ? [`${structure}-${buyer}`] : null
}

/** All ways to pay a booking fee, for those that are stored. */
export const ALL_PAYMENT_METHODS = [
  entry('normal', 'Cash', { payload: PaymentMethod.CASH }),
  entry('e-Payment', 'E-Payment', { payload: PaymentMethod.E_PAYMENT }),
  entry('both', 'Both', { payload: PaymentMethod.BOTH }),
]

/** The ways to pay a booking fee at the user's dealer. */
export function getPaymentMethods(): AppDropdownSelectionBean<PaymentMethod>[] {
  return ALL_PAYMENT_METHODS.filter(({ payload }) => payload === PaymentMethod.CASH || hasIPayInfo())
}

/** Last year, this year and the next. */
export function getPreferredExciseYear(): AppDropdownSelectionBean[] {
  const thisYear = new Date().getFullYear()
  return [thisYear - 1, thisYear, thisYear + 1].map((year) => entry(`${year}`))
}

export function getEstimatedDay(): AppDropdownSelectionBean[] {
  return [entry('1ST 10 DAYS'), entry('2ND 10 DAYS'), entry('3RD 10 DAYS')]
}

export function getEstimatedMonth(): AppDropdownSelectionBean[] {
  const name = new Intl.DateTimeFormat('en', { month: 'long' })
  return Array.from({ length: 12 }, (_, month) => entry(name.format(new Date(2000, month)).toUpperCase()))
}

/** How many cars a fleet may have. */
export async function getMaxNumOfCarsPerFleet(): Promise<number> {
  const [setting] = (await SyncServiceDB.getConfigs('maxNumOfCarsPerFleet')) ?? []
  return /^\d+$/.test(setting?.value ?? '') ? Number(setting?.value) : 7
}
