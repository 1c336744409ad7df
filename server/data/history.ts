import { addDays } from 'date-fns'
import type { LeadActivity, LeadInterest } from '../../src/api/leadHistory'
import type { Wire } from '../Wire'
import { knownCompanies } from './companies'
import { type Contact, knownContacts, sampleContacts } from './contacts'
import { daily } from './daily'
import { daysSince, hoursLater, momentAgo, write } from './moments'
import { samplePrices } from './prices'
import { type Random, random } from './random'
import { isElectric, RANGE, WITHDRAWN } from './range'
import { ADVISER } from './sellers'
import { isLarge } from './size'
import { sampleColors } from './vehicles'

export type Activity = Wire<LeadActivity>
export interface Interest extends Wire<LeadInterest> {
  /** Who entered it, which no answer tells. */
  salesPersonId?: string | null
}

const DONE = ['Courtesy Call', 'Courtesy Call', 'Quotation', 'Product Explanation', 'Financial Explanation', 'Walk In']
const PLANNED = ['Appointment', 'Appointment', 'Test Drive', 'Courtesy Call', 'Others']
const REMINDERS = ['15m', '30m', '45m', '1h', '1d', null]
/** Who still may buy, and so is followed. */
const OPEN = ['HOT', 'WARM', 'COLD']

/** What was done with the contacts, and what is planned: for some this very day. */
export const sampleActivities = daily<Activity>(() => {
  const contacts = [...knownContacts(), ...knownCompanies()].filter(({ convertedDate }) => convertedDate !== null)
  const rows = contacts.flatMap((contact) => {
    const chance = random(`activities of ${contact.leadId}`)
    const isOpen = OPEN.includes(contact.leadStatus ?? '')
    const done = Array.from({ length: chance.int(0, 2) }, () => past(contact, chance))
    return isOpen && chance.chance(0.6)
      ? [...done, planned(contact, chance.chance(0.2) ? 0 : chance.int(1, 20), chance)]
      : done
  })
  const all = isLarge ? [...rows, ...busyDays()] : rows
  return all.map((row, index) => ({ leadActivityId: `activity-${index + 1}`, ...row }))
})

/** A thousand activities a month of one adviser: the last three months, this one and the next. */
function busyDays() {
  const chance = random('busy days')
  const contacts = sampleContacts()
    .filter(({ createdBy }) => createdBy === ADVISER)
    .map((contact) => ({ contact, known: daysSince(contact.createdDate) }))
  return Array.from({ length: 185 }, (_, day) => 62 - day).flatMap((inDays) => {
    const known = contacts.filter((each) => each.known >= -inDays)
    return Array.from({ length: 37 }, () => {
      const { contact } = chance.pick(known)
      return inDays > 0 ? planned(contact, inDays, chance) : past(contact, chance, -inDays)
    })
  })
}

type Subject = Pick<Contact, 'leadId' | 'salesPersonId' | 'createdDate'>

function past(contact: Subject, chance: Random, daysAgo = chance.int(0, daysSince(contact.createdDate))) {
  const moment = momentAgo(daysAgo, chance)
  const activity = chance.pick([...DONE, 'Test Drive', 'Appointment'])
  return { ...about(contact, moment), activity, activityType: 'Actual', activityDate: write(moment), reminder: null }
}

function planned(contact: Subject, inDays: number, chance: Random) {
  const date = addDays(new Date(), inDays)
  date.setHours(chance.int(9, 18), chance.pick([0, 15, 30, 45]), 0)
  const activity = chance.pick(PLANNED)
  const reminder = chance.pick(REMINDERS)
  return {
    ...about(contact, momentAgo(1, chance)),
    activity,
    activityType: 'Plan',
    activityDate: write(date),
    reminder,
  }
}

function about({ leadId, salesPersonId }: Subject, entered: Date) {
  const time = write(entered)
  return { leadId, salesPersonId, completed: '1', createdDate: time, modifiedDate: time, syncDate: time, status: '1' }
}

/** The cars that contacts have looked at. */
export const sampleInterests = daily<Interest>(() => {
  const colors = sampleColors()
  const painted = new Set(colors.map(({ modelTypeCode }) => modelTypeCode))
  const prices = samplePrices().filter(
    ({ priceListCode, modelTypeCode }) => priceListCode === 'PL01' && painted.has(modelTypeCode),
  )
  const electric = new Set(RANGE.flatMap(({ variants }) => variants.filter(isElectric).map(({ code }) => code)))

  const withdrawn = prices.filter(({ modelTypeCode }) => modelTypeCode === WITHDRAWN?.variant.code)
  const others = [...withdrawn, ...prices.slice(0, 1)]

  return [...knownContacts(), ...knownCompanies()].flatMap(({ leadId, createdDate, evStatus }) => {
    const chance = random(`interests of ${leadId}`)
    if (!chance.chance(0.6)) return []
    const wanted = chance.pick(prices.filter(({ modelTypeCode }) => electric.has(modelTypeCode ?? '') === evStatus))
    const time = write(hoursLater(new Date(createdDate ?? ''), 2))
    // Some hesitate between several, of which one may be sold no more.
    const cars = chance.chance(0.12) ? [wanted, ...others] : [wanted]
    return cars.map(({ priceId, modelTypeCode }, index) => ({
      leadInterestId: `interest-${leadId}-${index + 1}`,
      leadId,
      priceId,
      colorCode: chance.pick(colors.filter((color) => color.modelTypeCode === modelTypeCode)).colorCode,
      createdDate: time,
      modifiedDate: time,
      syncDate: time,
      status: '1',
    }))
  })
})
