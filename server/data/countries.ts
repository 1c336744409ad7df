import type { CountryCode } from '../../src/api/masterData'
import type { Wire } from '../Wire'

const PREFIXES = {
  Australia: '+61',
  Bangladesh: '+880',
  Brunei: '+673',
  Cambodia: '+855',
  Canada: '+1',
  China: '+86',
  France: '+33',
  Germany: '+49',
  'Hong Kong': '+852',
  India: '+91',
  Indonesia: '+62',
  Ireland: '+353',
  Italy: '+39',
  Japan: '+81',
  Laos: '+856',
  Malaysia: '+60',
  Maldives: '+960',
  Myanmar: '+95',
  Nepal: '+977',
  Netherlands: '+31',
  'New Zealand': '+64',
  Pakistan: '+92',
  Philippines: '+63',
  'Saudi Arabia': '+966',
  Singapore: '+65',
  'South Africa': '+27',
  'South Korea': '+82',
  'Sri Lanka': '+94',
  Taiwan: '+886',
  Thailand: '+66',
  Türkiye: '+90',
  'United Arab Emirates': '+971',
  'United Kingdom': '+44',
  'United States': '+1',
  Vietnam: '+84',
}

export function sampleCountryCodes(): Wire<CountryCode>[] {
  return Object.entries(PREFIXES).map(([name, countryCode], index) => ({ id: String(index + 1), name, countryCode }))
}
