/** Whether the rounding amount is added to a price or taken off. */
export type BookingRoundingValue = 'POSITIVE' | 'NEGATIVE'
