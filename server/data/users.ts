import type { Profile, User as UserRecord } from '../../src/api/User'
import type { Wire } from '../Wire'
import { DEALERS, type DealerCode } from './dealers'

/** A staff member as "login" gives them to the app, which adds the session key. */
export type User = Omit<Wire<UserRecord>, 'token'>

export interface SampleUser extends User {
  username: string
  /** In clear, for people; null once it was changed from the app, which tells only the digest. */
  password: string | null
  passwordDigest?: string
  about: string
}

/** What tells one person from another. */
export interface Person {
  ic: string
  name: string
  callingName: string
  role: string
  sellsElectricCars?: boolean
}

interface Staff extends Person {
  about: string
  dealer?: DealerCode
  password?: string
  differs?: Partial<User>
}

const STAFF: Staff[] = [
  {
    ic: '900101145678',
    name: 'Nur Aina binti Zulkarnain',
    callingName: 'Aina',
    role: 'Sales Advisor',
    about: 'Sells cars; her dealer takes online payments',
  },
  {
    ic: '930113011144',
    name: 'Teoh Li Shan',
    callingName: 'Li Shan',
    role: 'Sales Advisor',
    about: 'Sells cars at a dealer without online payments',
    dealer: 'BS02',
  },
  {
    ic: '951212141133',
    name: 'Danish Irfan bin Saludin',
    callingName: 'Danish',
    role: 'Sales Advisor',
    about: 'Sells electric cars',
    sellsElectricCars: true,
  },
  {
    ic: '891111141122',
    name: 'Puspa a/p Ramesan',
    callingName: 'Puspa',
    role: 'Sales Advisor',
    about: 'Corporate sales: sells to companies',
    dealer: 'HQ08',
    differs: { isCSM: true },
  },
  {
    ic: '880202141111',
    name: 'Hafizul Rahmat bin Osmera',
    callingName: 'Hafizul',
    role: 'Sales Supervisor',
    about: 'Sells cars and looks after advisers',
  },
  {
    ic: '850303142222',
    name: 'Chong Mei Xuan',
    callingName: 'Mei Xuan',
    role: 'Sales Manager',
    about: 'Assigns leads and approves bookings',
  },
  {
    ic: '800404143333',
    name: 'Sures a/l Manikandar',
    callingName: 'Sures',
    role: 'Branch Manager',
    about: 'Manages one branch',
  },
  {
    ic: '780505144444',
    name: 'Faridah binti Kamalrudin',
    callingName: 'Faridah',
    role: 'General Manager',
    about: 'Manages the whole dealer',
  },
  {
    ic: '831010149999',
    name: 'Goh Boon Siang',
    callingName: 'Boon Siang',
    role: 'Sales Manager',
    about: 'Head office: sees every dealer',
    dealer: 'HQ08',
    sellsElectricCars: true,
  },
  {
    ic: '760606085555',
    name: 'Lau Kah Hock',
    callingName: 'Kah Hock',
    role: 'Area Manager',
    about: 'Follows the dealers of an area',
    dealer: 'HQ08',
  },
  {
    ic: '740707076666',
    name: 'Jenifa anak Belayung',
    callingName: 'Jenifa',
    role: 'Regional Manager',
    about: 'Follows the areas of a region',
    dealer: 'HQ08',
  },
  {
    ic: '700808107777',
    name: 'Azmir Hakimi bin Darusman',
    callingName: 'Azmir',
    role: 'Top Management',
    about: 'Follows the whole country',
    dealer: 'HQ08',
  },
  {
    ic: '680909108888',
    name: 'Wong Siew Lan',
    callingName: 'Siew Lan',
    role: 'Dealer Owner',
    about: 'Owns the dealer and follows its figures',
  },
  {
    ic: '990214141155',
    name: 'Kamil Idham bin Rosdin',
    callingName: 'Kamil',
    role: 'Sales Advisor',
    about: 'Only fills in campaign surveys',
    differs: { url: '/api/pages/survey.html' },
  },
  {
    ic: '000315141166',
    name: 'Siti Hawani binti Ramlee',
    callingName: 'Hawani',
    role: 'Sales Advisor',
    about: 'New: has to change the first password',
    password: 'Welcome1',
    differs: { isPasswordReset: 0 },
  },
  {
    ic: '820516141177',
    name: 'Ramizah binti Othaman',
    callingName: 'Ramizah',
    role: 'Sales Manager',
    about: 'Corporate sales: approves quotations for companies',
    dealer: 'HQ08',
    sellsElectricCars: true,
    differs: { isCSM: true },
  },
]

export function sampleUsers(): SampleUser[] {
  return STAFF.map(toUser)
}

function toUser(staff: Staff, index: number): SampleUser {
  const { ic, dealer: dealerCode = 'KT01' } = staff
  const dealer = DEALERS[dealerCode]
  const profileId = String(5001 + index)
  return {
    username: ic,
    password: staff.password ?? 'Passw0rd',
    about: staff.about,
    userId: String(1001 + index),
    profileId,
    icNumber: ic,
    dealerCode,
    isPasswordReset: 1,
    status: 1,
    dealerName: dealer.name,
    regionId: dealer.regionId,
    priceListCode: 'PL01',
    specialPriceListCode: 'PL02',
    govPriceListCode: 'PL03',
    tourismPriceListCode: 'PL04',
    profile: toProfile(staff, profileId, dealerCode),
    url: null,
    iPay88MerchantCode: dealer.merchant?.code ?? null,
    iPay88MerchantKey: dealer.merchant?.key ?? null,
    isCSM: false,
    ...staff.differs,
  }
}

/** Who leads a dealer's advisers: its sales manager, or else the head office's. */
export function salesManagerOf(dealerCode: string): Person {
  const managers = STAFF.filter(({ role }) => role === 'Sales Manager')
  const managerAt = (code: string) => managers.find(({ dealer = 'KT01' }) => dealer === code)
  return managerAt(dealerCode) ?? (managerAt('HQ08') as Person)
}

export function toProfile(staff: Person, profileId: string, dealerCode: string): Wire<Profile> {
  // The last digit of an identity number is odd for men.
  const isMale = Number(staff.ic.at(-1)) % 2 === 1
  const manager = /^Sales /.test(staff.role) ? salesManagerOf(dealerCode) : null
  return {
    profileId,
    userGroupId: '1',
    name: staff.name,
    callingName: staff.callingName,
    gender: isMale ? 'MALE' : 'FEMALE',
    contactStatus: '1',
    icNumber: staff.ic,
    dealerCode,
    department: 'Sales',
    designation: staff.role,
    mobileNumber: `012-555${profileId}`,
    email: `${staff.callingName.toLowerCase().replace(' ', '.')}@tulm.example`,
    joinedDate: '2021-03-01T09:00:00',
    transferredDate: null,
    lastWorkingDate: null,
    approved: '1',
    salesManagerId: manager?.ic ?? null,
    salesManagerName: manager?.name ?? null,
    superior: null,
    status: '1',
    evCarSalesperson: staff.sellsElectricCars ?? false,
  }
}
