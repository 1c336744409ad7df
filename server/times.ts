import { format } from 'date-fns'
import { readField } from './ApiRequest'
import { BadRequest } from './BadRequest'

/** The ways in which records write a time. */
export const TIME = 'yyyy-MM-dd HH:mm:ss'
export const TIME_T = "yyyy-MM-dd'T'HH:mm:ss"
export const TIME_6 = 'yyyy-MM-dd HH:mm:ss.SSSSSS'
export const TIME_7 = 'yyyy-MM-dd HH:mm:ss.SSSSSSS'

/** The server's clock, as the answers tell it. */
export function now(pattern = TIME): string {
  return format(new Date(), pattern)
}

/** A time of any of those forms to the second, so that two of them compare as texts. */
export function toSecond(time: string): string {
  return time.slice(0, 19).replace('T', ' ')
}

/** Whether a record may have this as a date. Some write an empty text where there is none. */
export function isTimeOrNone(value: unknown): boolean {
  if (typeof value !== 'string') return value === null || value === undefined
  return value === '' || (/^\d{4}-\d\d-\d\d/.test(value) && !Number.isNaN(Date.parse(value)))
}

/**
 * The time after which a device asks for changes; null when it asks for all.
 * Anything but a time is a fault of the app that nobody would notice otherwise, so it fails.
 */
export function readLastSync(request: unknown): string | null {
  const sent = readField(request, 'lastSyncDate')
  if (sent === null || sent === 'null') return null
  if (typeof sent !== 'string' || !/^\d{4}-\d\d-\d\d[T ]\d\d:\d\d:\d\d(\.\d+)?$/.test(sent)) {
    throw new BadRequest(`"lastSyncDate" is no time: ${JSON.stringify(sent)}`)
  }
  // For contacts, a device that wants everything names the beginning of time.
  return sent < '1971' ? null : toSecond(sent)
}
