import { format } from 'date-fns'
import { choices } from './choices'
import { DEALERS, type DealerCode } from './dealers'
import { PLACES } from './places'
import type { Random } from './random'

/** What is known of a person before any dealer comes in. */
export interface Customer {
  firstName: string
  lastName: string
  callingName: string
  icNumber: string
  dateOfBirth: Date
  age: number
  isMale: boolean
  race: string
  salutation: string
  maritalStatus: string
  occupation: string
  income: string
  mobile: string
  email: string
  street: string
  place: Place
}

interface Place {
  postcode: string
  cityCode: string
  state: string
}

interface Names {
  race: string
  /** Of a hundred people. */
  share: number
  male: string[]
  female: string[]
  /** What follows the given name; the two forms are for men and women. */
  families: string[]
  join: (given: string, family: string, isMale: boolean) => [firstName: string, lastName: string]
}

const NAMES: Names[] = [
  {
    race: 'Malay',
    share: 55,
    male: [
      'Adnan',
      'Aiman',
      'Azrul',
      'Faizal',
      'Hakim',
      'Hilmi',
      'Izzat',
      'Luqman',
      'Naufal',
      'Rahimi',
      'Syahmi',
      'Zulfadli',
    ],
    female: [
      'Adlina',
      'Athirah',
      'Dalila',
      'Hanis',
      'Izzah',
      'Liyana',
      'Mardiah',
      'Nabila',
      'Rabiatul',
      'Sofea',
      'Wardina',
      'Zahirah',
    ],
    families: [
      'Abdul Manap',
      'Baharin',
      'Jamaluddin',
      'Kamarozaman',
      'Mat Nawi',
      'Norazman',
      'Rosli',
      'Saidin',
      'Shahrom',
      'Tajudin',
      'Yunus',
      'Zakri',
    ],
    join: (given, family, isMale) => [given, `${isMale ? 'bin' : 'binti'} ${family}`],
  },
  {
    race: 'Chinese',
    share: 25,
    male: ['Boon Keat', 'Chee Wai', 'Jia Hao', 'Kah Meng', 'Kok Leong', 'Wei Jian', 'Yong Sheng', 'Zhi Wei'],
    female: ['Hui Ling', 'Jia Wen', 'Mei Fong', 'Pei San', 'Shu Ting', 'Siew Mun', 'Xin Hui', 'Yoke Peng'],
    families: ['Chan', 'Chin', 'Foo', 'Kuan', 'Lau', 'Liew', 'Ng', 'Ong', 'Phang', 'Soo', 'Teh', 'Yap'],
    join: (given, family) => [family, given],
  },
  {
    race: 'Indian',
    share: 12,
    male: ['Dinesh', 'Kavin', 'Logan', 'Mahendran', 'Rishi', 'Sivanesan', 'Tharma', 'Yuvan'],
    female: ['Anjali', 'Divyah', 'Kavitha', 'Letchumi', 'Nithya', 'Renuka', 'Thivya', 'Yogeswari'],
    families: ['Arumugam', 'Balakrishnan', 'Govindasamy', 'Kumaran', 'Munusamy', 'Perumal', 'Sathasivam', 'Veloo'],
    join: (given, family, isMale) => [given, `${isMale ? 'a/l' : 'a/p'} ${family}`],
  },
  {
    race: 'Iban',
    share: 8,
    male: ['Belaja', 'Empaling', 'Jimbai', 'Langgi', 'Ranggau'],
    female: ['Dayang', 'Endu', 'Lemia', 'Sulau', 'Sendie'],
    families: ['Angkin', 'Jeluan', 'Lunggong', 'Manjah', 'Ngelambai', 'Umpang'],
    join: (given, family) => [given, `anak ${family}`],
  },
]

const SHARES = NAMES.flatMap((names) => Array<Names>(names.share).fill(names))

const STREETS = [
  'Jalan Angsana',
  'Jalan Cempaka',
  'Jalan Dahlia',
  'Jalan Kenanga',
  'Jalan Melur',
  'Jalan Seroja',
  'Lorong Teratai',
]
const AREAS = [
  'Taman Bukit Damai',
  'Taman Desa Permai',
  'Taman Sri Rimba',
  'Kampung Paya Lebar',
  'Bandar Baru Seri Intan',
]

export function makeCustomer(random: Random, dealerCode: DealerCode): Customer {
  const isMale = random.chance(0.55)
  const names = random.pick(SHARES)
  const [firstName, lastName] = names.join(
    random.pick(isMale ? names.male : names.female),
    random.pick(names.families),
    isMale,
  )
  const age = random.int(19, 62)
  const dateOfBirth = birthday(age, random)
  const isMarried = random.chance((age - 20) / 25)
  return {
    firstName,
    lastName,
    callingName: `${firstName} ${lastName}`,
    icNumber: icNumber(dateOfBirth, isMale, random),
    dateOfBirth,
    age,
    isMale,
    race: names.race,
    salutation: isMale ? 'Mr' : isMarried ? 'Mrs' : 'Ms',
    maritalStatus: isMarried ? 'Married' : 'Single',
    occupation: random.pick(choices('occupation').slice(0, -1)),
    income: random.pick(choices('income')),
    mobile: makeMobile(random),
    email: `${firstName}.${random.int(1000, 9999)}@mail.example`.toLowerCase().replaceAll(' ', ''),
    street: makeStreet(random),
    place: makePlace(random, dealerCode),
  }
}

// Numbers are written without the leading zero, as the forms take them.
const makeMobile = (random: Random) => `${random.pick([12, 13, 16, 17, 19])}555${random.int(1000, 9999)}`
export const makeOfficeNumber = (random: Random) => `3555${random.int(10_000, 99_999)}`

export const makeStreet = (random: Random) =>
  `${random.int(1, 98)}, ${random.pick(STREETS)} ${random.int(1, 12)}, ${random.pick(AREAS)}`

/** Most customers live near their dealer. */
export function makePlace(random: Random, dealerCode: DealerCode): Place {
  const near = PLACES.filter(({ state }) => DEALERS[dealerCode].states.includes(state))
  const { code, state, postcodes } = random.pick(random.chance(0.9) ? near : PLACES)
  return { postcode: random.pick(postcodes), cityCode: code, state }
}

/** So long before today that the age is right. */
function birthday(age: number, random: Random): Date {
  const day = new Date()
  day.setHours(0, 0, 0, 0)
  day.setFullYear(day.getFullYear() - age)
  day.setDate(day.getDate() - random.int(1, 364))
  return day
}

/** The birth date, the place of birth, and four digits of which the last is odd for men. */
function icNumber(dateOfBirth: Date, isMale: boolean, random: Random): string {
  const place = random.pick(['01', '08', '10', '13', '14'])
  return `${format(dateOfBirth, 'yyMMdd')}${place}${random.int(500, 599)}${random.int(0, 4) * 2 + (isMale ? 1 : 0)}`
}
