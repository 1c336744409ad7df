import { comesOnline, isOnline } from '../../device/Connectivity'
import { errorText, logQEL } from '../core/logQEL'

/** What the user is told wherever it keeps something from being shown or done. */
export const NO_CONNECTION = 'No internet connection found'

/** False only when the device surely has no network: one that cannot tell may well have one. */
export async function hasConnection(): Promise<boolean> {
  try {
    return await isOnline()
  } catch (error) {
    logQEL('QELWeb', `The device does not tell whether it is connected : ${errorText(error)}`)
    return true
  }
}

let requests = 0
let answered = 0

/** How many requests have left. */
export const countRequests = () => requests

/** Gives a request that leaves its number. */
export const noteRequest = () => ++requests

/** Its answer could be read. A Wi-Fi that wants to be signed in to gives none: it sends a page of its own. */
export function noteAnswer(request: number): void {
  answered = Math.max(answered, request)
}

/** Whether any request was answered that left after the first `count`. A late answer to one before says nothing of today. */
export const isAnsweredSince = (count: number) => answered > count

/** Waits for as long as there surely is none. */
export async function whenConnected(): Promise<void> {
  if (!(await hasConnection())) await comesOnline()
}
