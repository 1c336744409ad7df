import { format } from 'date-fns'
import { byServersClock } from './clocks'
import { KINDS } from './DayServer'

export const { SEED } = process.env

const OTHERS = ['data', 'message', 'lastSyncDate', 'salesPersonId', 'status', 'fleetId', 'modals']
const FIELDS = Object.values(KINDS).flatMap(({ list, id, texts }) => [list, `corporate${list}`, id, ...texts])

/** Writes down what matters of a request, an answer or an event, if only one day is lived through. */
export function tell(...what: unknown[]) {
  if (!SEED) return
  const isTold = (name: string) => /^\d*$/.test(name) || OTHERS.includes(name) || FIELDS.includes(name)
  const time = byServersClock(() => format(new Date(), 'HH:mm:ss'))
  console.log(time, ...what.map((each) => JSON.stringify(each, (name, value) => (isTold(name) ? value : undefined))))
}
