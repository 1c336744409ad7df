import { joinNames, withoutDash } from '../forms/names'

interface Person {
  readonly callingName?: string | null
  readonly firstName?: string | null
  readonly lastName?: string | null
}

// Everybody has a name: where one form was never entered, the other one stands in.

export function callingNameOf(person: Person): string {
  return withoutDash(person.callingName) || joinNames(person)
}

/** First and last name. */
export function fullNameOf(person: Person): string {
  return joinNames(person) || withoutDash(person.callingName)
}

/** A company without a name goes by that of its contact person. */
export function companyNameOf(company: Person & { readonly companyName: string | null }): string {
  return company.companyName || callingNameOf(company)
}
