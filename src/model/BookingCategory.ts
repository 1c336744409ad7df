import { match } from '../qel/core/QELStringUtil'
import { AppDropdownSelectionBean } from './AppDropdownSelectionBean'

const categories = ['PRIVATE', 'COMPANY', 'GOVERNMENT'] as const

/** Who the buyer is. */
export type BookingCategory = (typeof categories)[number]

/** Whether a company or a ministry buys, and not a person. */
export function isCompany(category: string | null | undefined): boolean {
  return match(category, 'COMPANY') || match(category, 'GOVERNMENT')
}

/** The pick-list entry for a stored category. */
export function categoryFromString(text: string | null | undefined): AppDropdownSelectionBean<BookingCategory> {
  const code = categories.find((category) => match(category, text)) ?? 'PRIVATE'
  return new AppDropdownSelectionBean({ label: code, detail: code, value: code, subValue: code, payload: code })
}
