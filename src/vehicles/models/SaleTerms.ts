import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { BookingCategory } from '../../model/BookingCategory'

/** What a price depends on besides the car: who buys it, and on which terms. A booking has these fields. */
export interface SaleTerms {
  readonly category: AppDropdownSelectionBean<BookingCategory> | null
  readonly jpjOwnerCategory: AppDropdownSelectionBean | null
  readonly priceType: AppDropdownSelectionBean | null
  readonly priceStructure: AppDropdownSelectionBean | null
  /** Whether electric cars may be booked. */
  readonly evStatus: boolean | null
}
