/** Which columns of a vehicle's price row a buyer pays: company and government buyers and foreigners have their own. */
export type PriceCategory = 'NORMAL' | 'COMPANY' | 'FOREIGN'
