import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { BookingCategory } from '../../model/BookingCategory'
import type { AgreedPrices } from '../price/AgreedPrices'

/**
 * What a price depends on besides the car: who buys it, and on which terms. A booking has these fields; of a quotation only
 * the buyer is known.
 */
export interface SaleTerms {
  readonly category: AppDropdownSelectionBean<BookingCategory> | null
  readonly jpjOwnerCategory?: AppDropdownSelectionBean | null
  readonly priceType?: AppDropdownSelectionBean | null
  readonly priceStructure?: AppDropdownSelectionBean | null
  /** Whether electric cars may be booked. */
  readonly evStatus?: boolean | null
  /** The customer's, who has agreed to the price. */
  readonly signature?: object | null
  /** What its cars cost before others were chosen. */
  readonly agreed?: AgreedPrices
}
