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

function givenNameOf({ firstName, lastName }: Person): string {
  return splitByComma([firstName?.trim(), lastName?.trim()], ' ')
}
