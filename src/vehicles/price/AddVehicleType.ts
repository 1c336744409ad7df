/** What a car is chosen for. It decides which parts of its price are asked. */
export type AddVehicleType = 'BOOKING' | 'CONTACT_INTEREST' | 'QUOTATION'
