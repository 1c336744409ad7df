import type { Announcement, Memo } from '../../src/api/notifications'
import { TIME_6 } from '../times'
import type { Wire } from '../Wire'
import { day } from './days'

interface Notice {
  daysAgo: number
  time: string
  title: string
  /** The paragraphs of the text. */
  text: string[]
  /** For one dealer's staff alone. */
  dealer?: string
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

export function sampleMemos(): Wire<Memo>[] {
  return MEMOS.map((memo, index) => ({
    memoId: String(301 + index),
    ...toRecord(memo),
    attachments: memo.attachments ?? [],
    isRead: null,
  }))
}

export function sampleAnnouncements(): Wire<Announcement>[] {
  return ANNOUNCEMENTS.map((notice, index) => ({ announcementId: String(201 + index), ...toRecord(notice) }))
}

function toRecord({ daysAgo, time, title, text, dealer }: Notice) {
  const date = day(-daysAgo, time, TIME_6)
  return {
    priceListCode: null,
    dealerCode: dealer ?? null,
    title,
    content: text.map((paragraph) => (paragraph.startsWith('<ul>') ? paragraph : `<p>${paragraph}</p>`)).join(''),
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
