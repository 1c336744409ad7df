import { splitByComma } from '../qel/core/QELStringUtil'

interface Person {
  readonly callingName?: string | null
  readonly firstName?: string | null
  readonly lastName?: string | null
}

// Everybody has a name: where one form was never entered, the other one stands in.

export function callingNameOf(person: Person): string {
  return person.callingName?.trim() || givenNameOf(person)
}

/** First and last name. */
export function fullNameOf(person: Person): string {
  return givenNameOf(person) || (person.callingName?.trim() ?? '')
}

/** A company without a name goes by that of its contact person. */
export function companyNameOf(company: Person & { readonly companyName: string | null }): string {
  return company.companyName || callingNameOf(company)
}

function givenNameOf({ firstName, lastName }: Person): string {
  return splitByComma([firstName?.trim(), lastName?.trim()], ' ')
}
