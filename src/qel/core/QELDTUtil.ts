import { format as formatDate, isValid, parse } from 'date-fns'
import { errorText, logQEL } from './logQEL'

const TAG = 'QELDTUtil'

/** The pattern of dates in records and rows unless a field has its own. */
export const DATE_TIME = 'yyyy-MM-dd HH:mm:ss'

const two = (number: number) => (number < 10 ? `0${number}` : `${number}`)

/**
 * A date as text. Tens of thousands of rows pass here at once, so the pattern that they use
 * is written by hand; all others go through date-fns.
 */
export function dateToString(date: Date | null | undefined, pattern: string): string | null {
  if (!date || Number.isNaN(date.getTime())) return null
  if (pattern === DATE_TIME || pattern === 'yyyy-MM-ddTHH:mm:ss') {
    const year = `${date.getFullYear()}`.padStart(4, '0')
    const day = `${year}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
    return `${day}${pattern[10]}${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`
  }
  try {
    return formatDate(date, quoted(pattern))
  } catch {
    return formatDate(date, 'yyyy-MM-dd')
  }
}

/** Letters that are no part of a date, such as the T between date and time, stand for themselves. */
function quoted(pattern: string): string {
  return pattern.replace(/[a-zA-Z]+/g, (word) => word.replace(/[^yMdHhmsSaE]+/g, "'$&'"))
}

const ISO =
  /^(\d{4})-?(\d\d)-?(\d\d)(?:[T ](\d\d)(?::?(\d\d)(?::?(\d\d)(?:[.,](\d+))?)?)?\s*(Z|[+-]\d\d(?::?\d\d)?)?)?$/i

/** Reads a date: ISO form first, then by the pattern, or by the pattern that the text's shape suggests. */
export function stringToDate(text: string, pattern?: string | null): Date | null {
  const iso = readIso(text)
  if (iso) return iso
  logQEL(TAG, 'Failed to parse date directly with error : not an ISO date')
  try {
    const date = parse(text, quoted(pattern || detectDateFormat(text)), new Date(2000, 0, 1))
    if (isValid(date)) return date
    logQEL(TAG, 'Failed to parse date dynamicly with error : the text does not follow the pattern')
  } catch (error) {
    logQEL(TAG, `Failed to parse date dynamicly with error : ${errorText(error)}`)
  }
  return null
}

/** The form in which rows hold their dates. A list of contacts brings tens of thousands of them. */
const PLAIN = /^\d{4}-\d\d-\d\d[T ]\d\d:\d\d:\d\d$/

function readPlain(text: string): Date | null {
  const two = (at: number) => text.charCodeAt(at) * 10 + text.charCodeAt(at + 1) - 528 // eleven times the code of "0"
  const [year, month, day] = [two(0) * 100 + two(2), two(5) - 1, two(8)]
  const date = new Date(year, month, day, two(11), two(14), two(17))
  return year >= 100 && date.getMonth() === month && date.getDate() === day ? date : null
}

function readIso(text: string): Date | null {
  const plain = PLAIN.test(text) && readPlain(text)
  if (plain) return plain
  const found = ISO.exec(text)
  if (!found) return null
  const year = Number(found[1])
  const month = Number(found[2]) - 1
  const day = Number(found[3])
  const hour = Number(found[4] ?? 0)
  const minute = Number(found[5] ?? 0)
  const second = Number(found[6] ?? 0)
  const millisecond = found[7] ? Number(found[7].slice(0, 3).padEnd(3, '0')) : 0
  const zone = found[8]
  if (zone) {
    const date = new Date(0)
    date.setUTCFullYear(year, month, day)
    if (date.getUTCMonth() !== month || date.getUTCDate() !== day) return null
    date.setUTCHours(hour, minute - zoneMinutes(zone), second, millisecond)
    return date
  }
  const date = new Date(year, month, day, hour, minute, second, millisecond)
  if (year < 100) date.setFullYear(year, month, day) // the constructor takes these years for 19..
  // 0000-00-00, a database's way of saying "none", and 31 February are no dates.
  return date.getMonth() === month && date.getDate() === day ? date : null
}

function zoneMinutes(zone: string): number {
  const digits = zone.replace(/\D/g, '')
  const minutes = Number(digits.slice(0, 2)) * 60 + Number(digits.slice(2))
  return zone.startsWith('-') ? -minutes : minutes
}

const SHAPES: Record<string, string> = {
  xxxxxxxx_xxxxxx: 'yyyyMMdd_HHmmss',
  'xxxxxxxx xxxxxx': 'yyyyMMdd HHmmss',
  'xxxx-xx-xx xx:xx:xx': 'yyyy-MM-dd HH:mm:ss',
  'xxxx-xx-xx xx:xx': 'yyyy-MM-dd HH:mm',
  'xxxx/xx/xx xx:xx:xx': 'yyyy/MM/dd HH:mm:ss',
  'xxxx/xx/xx xx:xx': 'yyyy/MM/dd HH:mm',
  'xx-xx-xxxx xx:xx:xx': 'dd-MM-yyyy HH:mm:ss',
  'xx-xx-xxxx xx:xx': 'dd-MM-yyyy HH:mm',
  'xx/xx/xxxx xx:xx:xx': 'dd/MM/yyyy HH:mm:ss',
  'xx/xx/xxxx xx:xx': 'dd/MM/yyyy HH:mm',
  'xxxx-xx-xx': 'yyyy-MM-dd',
  'xxxx/xx/xx': 'yyyy/MM/dd',
  'xx-xx-xxxx': 'dd-MM-yyyy',
  'xx/xx/xxxx': 'dd/MM/yyyy',
  'xx:xx:xx xxxx-xx-xx': 'HH:mm:ss yyyy-MM-dd',
  'xx:xx:xx xxxx/xx/xx': 'HH:mm:ss yyyy/MM/dd',
  'xx:xx': 'HH:mm',
  'xx:xx xx': 'hh:mm a',
  'xx xxx xxxx': 'dd MMM yyyy',
  'x xxx xxxx': 'd MMM yyyy',
  'xxxx xxx xx': 'yyyy MMM dd',
  'xxxx xxx x': 'yyyy MMM d',
}

/** The pattern that a date text of this shape has. */
export function detectDateFormat(text: string): string {
  return SHAPES[text.replace(/[0-9a-zA-Z]/g, 'x')] ?? DATE_TIME
}
