import type { Config } from '../../src/api/masterData'
import type { Wire } from '../Wire'
import { RANGE } from './range'

/** The text that people see, where needed with what else it stands for. */
type Entry = string | [value: string, extra: string]

/** The pick-lists and settings by type. Entries are numbered from 1 unless they come with ids of their own. */
const LISTS: Record<string, Entry[] | Record<string, Entry>> = {
  gender: ['Female', 'Male'],
  race: ['Malay', 'Chinese', 'Indian', 'Iban', 'Kadazan', 'Bidayuh', 'Bajau', 'Orang Asli', 'Others'],
  marital_status: ['Single', 'Married', 'Divorced', 'Widowed'],
  salutation: [
    ['Datin', 'female'],
    ['Dato', 'male'],
    ['Datuk', 'male'],
    'Dr',
    ['Haji', 'male'],
    ['Hajah', 'female'],
    ['Mdm', 'female'],
    ['Mr', 'male'],
    ['Mrs', 'female'],
    ['Ms', 'female'],
    ['Puan Sri', 'female'],
    ['Tan Sri', 'male'],
    'Prof',
    'Others',
  ],
  income: [
    'Below RM 2,000',
    'RM 2,000 - RM 2,999',
    'RM 3,000 - RM 3,999',
    'RM 4,000 - RM 4,999',
    'RM 5,000 - RM 6,999',
    'RM 7,000 - RM 9,999',
    'RM 10,000 - RM 14,999',
    'RM 15,000 and above',
  ],
  occupation: [
    'Accountant',
    'Business Owner',
    'Civil Servant',
    'Clerk',
    'Doctor',
    'Driver',
    'Engineer',
    'Executive',
    'Homemaker',
    'Lecturer',
    'Manager',
    'Nurse',
    'Police or Armed Forces',
    'Retiree',
    'Student',
    'Teacher',
    'Technician',
    'Others',
  ],

  company_type: ['Sole Proprietorship', 'Partnership', 'Sdn Bhd', 'Berhad', 'Society or Foundation', 'Public Body'],
  company_industry: [
    'Agriculture',
    'Banking and Finance',
    'Construction',
    'Education',
    'Healthcare',
    'Hospitality and Tourism',
    'Information Technology',
    'Logistics',
    'Manufacturing',
    'Oil and Gas',
    'Retail',
    'Others (Please Specify)',
  ],

  // The ids are those of the models, by whose names a contact's choices are shown.
  interested_kavro_models: Object.fromEntries(RANGE.map(({ id, name }) => [id, name])),
  purchase_factors: [
    'After-Sales Service',
    'Brand',
    'Comfort',
    'Design',
    'Fuel Consumption',
    'Price',
    'Resale Value',
    'Safety',
    'Space',
  ],
  purchase_intention: [
    'Business Use',
    'Daily Commute',
    'Family Car',
    'First Car for a Child',
    'Growing Family',
    'Upgrade',
  ],
  // What else they stand for is the months within which somebody means to buy.
  intend_replacement_period: [
    ['Within 3 months', '1-3'],
    ['3 to 6 months', '3-6'],
    ['6 to 12 months', '6-12'],
    ['Not planning to buy', 'not'],
  ],
  current_vehicle_ownership: ['Own Vehicle', "Parents' Vehicle", "Spouse's Vehicle", 'Company Vehicle', 'No Vehicle'],
  prospect_survey: [
    'Friend or Family',
    'Newspaper',
    'Radio',
    'Roadshow',
    'Showroom',
    'Social Media',
    'Television',
    'Website',
    'Others',
  ],
  // Why not.
  test_drive: [
    'Already knows the model',
    'Has driven it elsewhere',
    'No time now',
    'Only asked for the price',
    'Buys for somebody else',
  ],

  finance_type: ['Cash', 'Hire Purchase', 'Government Loan', 'Company Loan'],
  registration_type: ['Individual', 'Company', 'Government', 'Hire and Drive'],
  price_structure: [
    ['Pakar', 'normal'],
    ['Parliament', 'normal'],
    ['GovernmentPBT', 'normal'],
    ['Embassy', 'normal'],
    ['Government', 'normal'],
    ['Tourism', 'normal'],
    ['GovernmentPBT', 'fleet'],
    ['Government', 'fleet'],
    ['Tourism', 'fleet'],
  ],
  // The ids are the road transport department's. What else they stand for are the bookings that may name them.
  jpj_owner_category: {
    0: ['Penduduk Tetap', 'normal-private,embassy-private'],
    1: ['Orang Awam', 'normal-private,pakar-private,parliament-private,embassy-private'],
    2: ['Polis', 'normal-private,pakar-private'],
    3: ['Tentera', 'normal-private,pakar-private'],
    4: ['Syarikat', 'normal-company,embassy-company,tourism-company'],
    5: ['Kerajaan', 'normal-government,embassy-government,government-government,governmentpbt-government'],
    6: ['Badan Berkanun', 'normal-government,governmentpbt-government'],
    7: ['Sijil Pendaftaran', 'normal-company'],
    8: ['Resit Pengenalan', 'normal-private'],
    9: ["Bukan W/Negara M'sia", 'normal-private,embassy-private'],
  },

  propsect_region: ['Central', 'Northern', 'Southern', 'East Coast', 'Sabah', 'Sarawak'],
  propsect_vehicle_usage: ['Delivery', 'Management', 'Rental', 'Sales Team', 'Staff Transport', 'Others'],
  propsect_purchase_trend_next_purchase: ['Within 3 months', '3 to 6 months', '6 to 12 months', 'After 12 months'],
  propsect_purchase_trend_purchase_decision: ['Board of Directors', 'Fleet Manager', 'Owner', 'Procurement', 'Others'],
  propsect_staff_benefits: ['All Staff', 'Executives and above', 'Managers and above', 'Not Eligible'],
  propsect_leasing: ['Langit Biru Leasing', 'Mestika Fleet', 'Roda Prima Rental', 'Others'],
  propsect_customer_status: ['New', 'Existing'],
  propsect_next_kavro_purchase: [
    ['Within 3 months', '1-3'],
    ['3 to 6 months', '3-6'],
    ['6 to 12 months', '6-12'],
    ['No plan yet', 'not'],
  ],
  propsect_moving_forward_actions: ['Arrange Test Drive', 'Call Again', 'Present Products', 'Send Quotation', 'Others'],

  tag_line: ['Every handshake starts with a hello.'],
  maxNumOfCarsPerFleet: ['10'],
}

export function sampleConfigs(): Wire<Config>[] {
  return Object.entries(LISTS).flatMap(([type, entries]) =>
    Object.entries(entries).map(([key, entry]) => {
      const [value, extra = null] = typeof entry === 'string' ? [entry] : entry
      return { id: Array.isArray(entries) ? String(Number(key) + 1) : key, type, value, status: '1', extra }
    }),
  )
}
