import { expect, test } from 'vitest'
import { getHomeContent, type HomeUser } from './homeContent'

const ADVISER: HomeUser = { scope: 'OWN', isHeadOffice: false, sellsElectricCars: false, sellsToCompanies: false }
const MANAGER: HomeUser = { ...ADVISER, scope: 'TEAM' }
const electric = { sellsElectricCars: true }
const companies = { sellsToCompanies: true }
const headOffice = { isHeadOffice: true }

const OWN = 'LEADS PROSPECTS TEST_DRIVES BOOKINGS APPOINTMENTS'
const TEAM = 'TEAM_LEADS TEAM_PROSPECTS TEAM_TEST_DRIVES TEAM_BOOKINGS APPROVALS'
const OF_ADVISER = 'PRE_BOOKINGS DRAFTS REMINDERS CONTACTS'
const OF_MANAGER = 'PRE_BOOKINGS NEW_LEADS DRAFTS'

test.each<[string, HomeUser, string, string, string | null, string]>([
  ['an adviser', ADVISER, 'ALL', OWN, null, OF_ADVISER],
  ['an adviser with electric cars', { ...ADVISER, ...electric }, 'ALL', OWN, 'CARS', OF_ADVISER],
  ['an adviser of the head office', { ...ADVISER, ...electric, ...headOffice }, 'ALL', OWN, 'CARS', OF_ADVISER],
  [
    'an adviser for companies',
    { ...ADVISER, ...companies },
    'ALL',
    'LEADS PROSPECTS BOOKINGS APPOINTMENTS',
    null,
    `QUOTATIONS ${OF_ADVISER}`,
  ],
  ['a manager', MANAGER, 'ALL', TEAM, null, OF_MANAGER],
  ['a manager with electric cars', { ...MANAGER, ...electric }, 'ALL', TEAM, 'CARS', OF_MANAGER],
  [
    'a manager for companies',
    { ...MANAGER, ...companies },
    'ALL',
    'TEAM_LEADS TEAM_PROSPECTS TEAM_BOOKINGS APPROVALS',
    null,
    `QUOTATIONS ${OF_MANAGER}`,
  ],
  ['the head office over all', { ...MANAGER, ...electric, ...headOffice }, 'ALL', 'APPROVALS', 'DEALER', OF_MANAGER],
  [
    'the head office over a dealer',
    { ...MANAGER, ...electric, ...headOffice },
    'KT01',
    'APPROVALS',
    'DEALER',
    OF_MANAGER,
  ],
  ['the head office over itself', { ...MANAGER, ...electric, ...headOffice }, 'HQ08', TEAM, 'DEALER', OF_MANAGER],
  ['the head office without choice', { ...MANAGER, ...headOffice }, 'ALL', 'APPROVALS', null, OF_MANAGER],
  [
    'who follows dealers',
    { ...ADVISER, scope: 'DEALERS' },
    'ALL',
    'DEALER_PROSPECTS DEALER_TEST_DRIVES DEALER_BOOKINGS',
    'CARS',
    '',
  ],
  ['the top management', { ...ADVISER, scope: 'COUNTRY' }, 'ALL', 'DEALER_BOOKINGS', 'CARS', ''],
])('%s', (_, user, dealer, tiles, choice, parts) => {
  const content = getHomeContent(user, dealer)
  expect(content.tiles.join(' ')).toBe(tiles)
  expect(content.choice).toBe(choice)
  expect(content.parts.join(' ')).toBe(parts)
})
