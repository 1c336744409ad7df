import { isCSM } from '../user/UserBloc'
import { carInNumbers } from './convertQuotation'
import type { QuotationBean } from './QuotationBean'

/** What is offered to whom, as the user sees it, in whatever order the server has the cars of a fleet. */
export function offerOf({ contact, cars }: QuotationBean): string {
  const offered = cars.map((car) =>
    JSON.stringify([carInNumbers(car), car.color?.isWithdrawn === true, isCSM() && (car.remarks || null)]),
  )
  return JSON.stringify([contact?.id, offered.sort()])
}
