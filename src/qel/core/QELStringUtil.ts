/** A number as people read it, such as 1,234.50; halves are rounded away from zero. */
export function formatNumber(
  number: number | null | undefined,
  { decimals = 2, showComma = true }: { decimals?: number; showComma?: boolean } = {},
): string | null {
  if (number == null) return null
  const key = `${decimals}${showComma}`
  let format = numberFormats.get(key)
  if (!format) {
    format = new Intl.NumberFormat('en-US', {
      minimumFractionDigits: decimals,
      maximumFractionDigits: decimals,
      useGrouping: showComma,
      roundingMode: 'halfExpand',
    })
    numberFormats.set(key, format)
  }
  // What rounds to nothing is shown without a minus.
  return format.format(number).replace(/^-(?=[0.]*$)/, '')
}

const numberFormats = new Map<string, Intl.NumberFormat>()

/** Joins the texts that have something in them. */
export function splitByComma(texts: Iterable<string | null | undefined>, separator = ', '): string {
  return [...texts].filter((text) => text).join(separator)
}

/** Equal when letter case is set aside; an absent text equals nothing. */
export function match(a: string | null | undefined, b: string | null | undefined): boolean {
  return a != null && b != null && a.toLowerCase() === b.toLowerCase()
}

export function contains(text: string | null | undefined, part: string | null | undefined): boolean {
  return text != null && part != null && text.includes(part)
}

/** Anything as a text, for values whose kind the sender chooses; an absent one is the empty text. */
export function toText(value: unknown): string {
  return typeof value === 'object' && value !== null ? JSON.stringify(value) : `${value ?? ''}`
}

export function capitalize(text: string): string {
  return text.slice(0, 1).toUpperCase() + text.slice(1)
}

/** No value, an empty text or an empty list. The number 0 and an empty map are values. */
export function isNullOrEmpty(value: unknown): value is null | undefined | '' | readonly never[] {
  return value == null || value === '' || (Array.isArray(value) && value.length === 0)
}

const GREGORIAN_START = 122_192_928_000_000_000n // 100 ns steps from 15 October 1582 to 1970
let lastTick = 0n

/** A time-based (version 1) UUID, no two alike even when made in the same instant. */
export function randomUUID(): string {
  const now = BigInt(Date.now()) * 10_000n + GREGORIAN_START
  lastTick = now > lastTick ? now : lastTick + 1n
  const tick = lastTick.toString(16).padStart(15, '0')
  const random = crypto.getRandomValues(new Uint8Array(8))
  random[0] = ((random[0] ?? 0) & 0x3f) | 0x80 // variant
  random[2] = (random[2] ?? 0) | 0x01 // a node that is no network card's address
  const tail = [...random].map((byte) => byte.toString(16).padStart(2, '0')).join('')
  return `${tick.slice(7)}-${tick.slice(3, 7)}-1${tick.slice(0, 3)}-${tail.slice(0, 4)}-${tail.slice(4)}`
}
