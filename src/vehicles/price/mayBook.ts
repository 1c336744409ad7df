import { isHQ08 } from '../../user/UserBloc'
import type { CarModelBean } from '../models/CarModelBean'
import type { SaleTerms } from '../models/SaleTerms'

export const NOT_ALLOWED = 'Not allowed to book this vehicle'

/** The head office begins the bookings of electric cars. Others go on with those that the server holds as such. */
export function mayBook(model: CarModelBean | null, terms: SaleTerms | null): boolean {
  return !model?.evStatus || terms?.evStatus === true || isHQ08()
}
