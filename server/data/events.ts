import { getDate, getDaysInMonth } from 'date-fns'
import type { Event } from '../../src/api/notifications'
import { TIME_7 } from '../times'
import type { Wire } from '../Wire'
import { day } from './days'

interface Campaign {
  title: string
  venue: string | null
  city: string
  state: string
  /** Days from today to the first day, and how many days it takes. */
  start: number
  days: number
}

const CAMPAIGNS: Campaign[] = [
  {
    title: 'Weekend Test Drive',
    venue: 'Taman Botani Car Park',
    city: 'Shah Alam',
    state: 'Selangor',
    start: 0,
    days: 2,
  },
  { title: 'Kilat Charging Day', venue: 'Showroom Cheras', city: 'Cheras', state: 'Selangor', start: 3, days: 1 },
  { title: 'Campus Roadshow', venue: 'Dewan Serbaguna', city: 'Bangi', state: 'Selangor', start: 9, days: 3 },
  { title: 'Family Carnival', venue: 'Padang Awam', city: 'Muar', state: 'Johor', start: 16, days: 2 },
  { title: 'Harvest Fair', venue: 'Pusat Komuniti', city: 'Kota Kinabalu', state: 'Sabah', start: 31, days: 4 },
  { title: 'Mall Roadshow', venue: 'Main Atrium', city: 'Kuala Lumpur', state: 'Kuala Lumpur', start: -6, days: 4 },
  { title: 'Open Day', venue: 'Showroom Kajang', city: 'Kajang', state: 'Selangor', start: -20, days: 1 },
  { title: 'Night Market Booth', venue: 'Jalan Pasar', city: 'Klang', state: 'Selangor', start: -38, days: 1 },
  { title: 'Online Launch of the Kilat E60', venue: null, city: '', state: '', start: 5, days: 1 },
]

/** Begins on the last day but one of this month, and goes on in the next. */
function overTheEndOfTheMonth(): Campaign {
  const today = new Date()
  const start = getDaysInMonth(today) - getDate(today) - 1
  return { title: 'Month End Sale', venue: 'All Showrooms', city: 'Shah Alam', state: 'Selangor', start, days: 5 }
}

export function sampleEvents(): Wire<Event>[] {
  return [...CAMPAIGNS, overTheEndOfTheMonth()].map(({ title, venue, city, state, start, days }, index) => ({
    campaignId: String(701 + index),
    title,
    venue,
    startDate: day(start, '10:00'),
    endDate: day(start + days - 1, '18:00'),
    createdDate: day(start - 60, '09:00', TIME_7),
    modifiedDate: day(Math.min(start, 0) - 5, '09:00', TIME_7),
    status: '1',
    city,
    state,
    surveyFormId: String(801 + index),
    campaignBanner: null,
    campaignDataOwner: 'Marketing',
  }))
}
