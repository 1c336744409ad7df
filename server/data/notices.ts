import type { Announcement, Memo } from '../../src/api/notifications'
import { TIME_6 } from '../times'
import type { Wire } from '../Wire'
import { day } from './days'
import { samplePrices } from './prices'
import { nameOf, OFFERED } from './range'
import { isLarge } from './size'

interface Notice {
  daysAgo: number
  time: string
  title: string
  /** The paragraphs of the text. */
  text: string[]
  /** For one dealer's staff alone. */
  dealer?: string
}

const PRICE_COLUMNS = {
  'Selling Price': 'sellingPrice',
  'Road Tax': 'roadTax',
  Registration: 'registrationFee',
  'Number Plate': 'numberPlate',
  'HP Claim': 'ownershipEndorsementFee',
  Insurance: 'insurancePremium',
  Stamp: 'insuranceStampDuty',
  Handling: 'adminHandlingCharges',
} as const

/** As it comes out of a spreadsheet: wider than any phone. */
function priceTable(): string {
  const prices = new Map(
    samplePrices().flatMap((price) => (price.priceListCode === 'PL01' ? [[price.modelTypeCode, price]] : [])),
  )
  const rows = OFFERED.map(({ model, variant }) => {
    const price = prices.get(variant.code)
    return [nameOf(model, variant), ...Object.values(PRICE_COLUMNS).map((column) => price?.[column] ?? '')]
  })
  const lines = [['Model', ...Object.keys(PRICE_COLUMNS)], ...rows].map(
    (cells) => `<tr>${cells.map((cell) => `<td nowrap>${cell}</td>`).join('')}</tr>`,
  )
  return `<table border="1" cellpadding="4" style="width:1100px;border-collapse:collapse">${lines.join('')}</table>`
}

const MEMOS: (Notice & { attachments?: string[] })[] = [
  {
    daysAgo: 1,
    time: '17:40',
    title: 'Delivery schedule for this month',
    text: [
      'Cemara and Sanjung in <b>Jasmine White</b> and <b>Monsoon Silver</b> are in stock and leave within three days.',
      'Please tell customers who wait for Songket Gold to expect three weeks.',
    ],
    attachments: ['Delivery schedule.pdf', 'Stock by colour (all branches).pdf'],
  },
  {
    daysAgo: 3,
    time: '09:15',
    title: 'Check the identity card before you submit',
    text: [
      'Some bookings came back last week because the photo of the identity card could not be read.',
      '<ul><li>Lay the card on a dark table.</li><li>Switch the flash off.</li><li>Photograph both sides.</li></ul>',
    ],
  },
  {
    daysAgo: 8,
    time: '11:05',
    title: 'Price structure for government staff',
    text: ['The circular attached holds from the first of the month. Bookings signed before keep their price.'],
    attachments: ['Circular 7 - Government staff.pdf'],
  },
  {
    daysAgo: 15,
    time: '08:30',
    title: 'Keys of the test-drive cars',
    text: ['The keys are kept at the counter on the ground floor. Write down the mileage when you return them.'],
    dealer: 'KT01',
  },
  {
    daysAgo: 34,
    time: '14:20',
    title: 'Service campaign for the Kelana',
    text: ['Owners of a Kelana built last year are invited to a free check of the rear belts.'],
    attachments: ['Questions & answers.pdf'],
  },
  {
    daysAgo: 61,
    time: '10:00',
    title: 'Personal data of customers',
    text: ['Never send photos of identity cards by chat. Take them in the app, which sends them encrypted.'],
  },
  {
    daysAgo: 2,
    time: '15:25',
    title:
      'Price list for all models and variants in Peninsular Malaysia, Sabah and Sarawak, with road tax, registration and insurance for individuals, companies and foreigners',
    text: ['Valid until further notice. Prices in RM.', priceTable()],
  },
  {
    daysAgo: 6,
    time: '13:10',
    title: 'Roadshow material',
    text: [
      '<p class="MsoNormal" style="margin-left:36pt"><span style="color:#C00000;font-size:18pt"><b>ORDER BY FRIDAY !!!</b></span></p>',
      '<font color="blue">Banners, flags and brochures</font>&nbsp;can be ordered from the marketing department.',
      '<img src="/api/images/models/kilat.svg" width="800" alt="The Kilat beside a charging station">',
      'See <a href="/api/pages/brochures/kilat.html" target="_blank">the new brochure</a>, call <a href="tel:+60355512345">03-555 12345</a> or write to <a href="mailto:marketing@tulm.example?subject=Roadshow">marketing@tulm.example</a>.',
    ],
  },
]

const ANNOUNCEMENTS: Notice[] = [
  {
    daysAgo: 1,
    time: '10:30',
    title: 'The Kilat E60 has arrived',
    text: [
      'Our electric crossover now comes with a 60 kWh battery and goes up to <b>420 km</b> on one charge.',
      'Test-drive cars reach every branch this week.',
    ],
  },
  {
    daysAgo: 5,
    time: '16:00',
    title: 'Advisers of the month',
    text: ['Congratulations to Aina, Danish and Li Shan, who made their customers happiest last month.'],
  },
  {
    daysAgo: 12,
    time: '09:00',
    title: 'Showrooms open longer on weekends',
    text: ['From this Saturday on, all showrooms stay open until <b>8 pm</b> on Saturdays and Sundays.'],
  },
  {
    daysAgo: 27,
    time: '12:45',
    title: 'New colour: Songket Gold',
    text: ['Gahara and Banjaran can be ordered in Songket Gold.'],
  },
  {
    daysAgo: 48,
    time: '15:10',
    title: 'Training: selling electric cars',
    text: ['Two hours online, every Wednesday. Your manager has the link.'],
  },
]

/** Nobody ever deletes a notice. */
function formerNotices(title: string, text: string): Notice[] {
  return Array.from({ length: isLarge ? 500 : 0 }, (_, index) => {
    const daysAgo = 70 + index * 3
    return { daysAgo, time: '09:00', title: `${title}, ${day(-daysAgo, '09:00', 'd MMMM yyyy')}`, text: [text] }
  })
}

export function sampleMemos(): Wire<Memo>[] {
  const former = formerNotices('Stock list', 'The list of <b>all branches</b> is with your manager.')
  const memos: typeof MEMOS = [...MEMOS, ...former]
  return memos.map((memo, index) => ({
    memoId: String(301 + index),
    ...toRecord(memo),
    attachments: memo.attachments ?? [],
    isRead: null,
  }))
}

export function sampleAnnouncements(): Wire<Announcement>[] {
  const former = formerNotices('Winners of the week', 'Congratulations to all teams that reached their target.')
  return [...ANNOUNCEMENTS, ...former].map((notice, index) => ({
    announcementId: String(201 + index),
    ...toRecord(notice),
  }))
}

function toRecord({ daysAgo, time, title, text, dealer }: Notice) {
  const date = day(-daysAgo, time, TIME_6)
  return {
    priceListCode: null,
    dealerCode: dealer ?? null,
    title,
    content: text.map((paragraph) => (/^<(ul|table|p)\b/.test(paragraph) ? paragraph : `<p>${paragraph}</p>`)).join(''),
    issueDate: date,
    userCategory: 'ALL',
    createdDate: date,
    modifiedDate: date,
    status: '1',
    createdBy: 'Head Office',
    modifiedBy: 'Head Office',
    published: '1',
    priceListId: null,
  }
}
