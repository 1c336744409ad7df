import { splitByComma } from '../qel/core/QELStringUtil'

interface Named {
  readonly firstName?: string | null
  readonly lastName?: string | null
}

/** First and last name. */
export function joinNames({ firstName, lastName }: Named): string {
  return withoutDash(splitByComma([firstName?.trim(), lastName?.trim()], ' '))
}

/** Forms want a last name: who has none is entered with a dash, which others need not see. */
export function withoutDash(name: string | null | undefined): string {
  return name?.trim().replace(/(^|\s+)-$/, '') ?? ''
}
