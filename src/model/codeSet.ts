import { match } from '../qel/core/QELStringUtil'

/**
 * A member of a code set. Being an instance of a class, it stays itself in a MobX bean, where a plain object would
 * become an observable copy that equals no member.
 */
class Code {
  readonly name: string
  private readonly set: string

  constructor(set: string, name: string, properties: object) {
    this.name = name
    this.set = set
    Object.assign(this, properties)
  }

  toString(): string {
    return `${this.set}.${this.name}`
  }
}

/** All members of a set have one type: `useState(LeadStatusType.HOT)` takes any of them later. */
type Member<Name, T> = { readonly [Property in keyof T & string]: T[Property] } & { readonly name: Name }

/** Any member of a code set: `type AgeRange = CodeOf<typeof AgeRange>`. */
export type CodeOf<Codes> = Codes[keyof Codes]

/** Declares a closed set of codes. Members are compared with `===`; `Object.values` lists them in order. */
export function codeSet<Name extends string, T extends object>(
  set: string,
  members: Record<Name, T>,
): Readonly<Record<Name, Member<Name, T>>> {
  const codes = Object.entries<T>(members).map(([name, properties]) => [name, new Code(set, name, properties)])
  return Object.fromEntries(codes)
}

/** Finds the member for a stored code in any letter case. */
export function parseCode<T extends { readonly value: string }>(
  members: readonly T[],
  text: string | null | undefined,
  otherwise: T,
): T {
  return members.find(({ value }) => match(value, text)) ?? otherwise
}
