import { expect, test } from 'vitest'
import type { AnyMapper } from '../qel/core/QELEnt'
import { BookingPriceEnt } from './BookingPrice'
import { FleetBookingRequestEnt } from './FleetBookingRequest'
import { LeadCustomerEnt } from './LeadCustomer'
import { LeadActivityEnt } from './leadHistory'
import { emptyNormalBookingRequest, NormalBookingRequestEnt } from './NormalBookingRequest'
import { EventEnt, MemoEnt } from './notifications'
import { ColorEnt, ModelTypeEnt, PriceEnt } from './vehicles'

test.each<[what: string, mapper: AnyMapper, received: object, sent: object]>([
  [
    'names in any script',
    LeadCustomerEnt,
    { firstName: 'José', lastName: '陈', interestedModelsM: ['Kavro 陈'] },
    { firstName: 'José', lastName: '陈', interestedModelsM: ['Kavro 陈'], callingName: null },
  ],
  [
    'a price as JSON text',
    NormalBookingRequestEnt,
    { bookingPrice: '{"ncd":"38.33"}', age: 35 },
    { bookingPrice: BookingPriceEnt.toJson(BookingPriceEnt.newInstance({ ncd: '38.33' })), age: null },
  ],
  [
    'a list as JSON text',
    ModelTypeEnt,
    { dealerInvolved: '["KT01","BS02"]', evStatus: 1 },
    { dealerInvolved: ['KT01', 'BS02'], evStatus: true },
  ],
  [
    'an amount of the wrong kind',
    PriceEnt,
    { sellingPrice: 1234.5, priceId: '1' },
    { sellingPrice: null, priceId: '1' },
  ],
  ['no date', ColorEnt, { deleted_at: '' }, { deleted_at: null }],
  [
    'microseconds',
    MemoEnt,
    { createdDate: '2024-03-05 10:15:30.123456' },
    { createdDate: '2024-03-05 10:15:30.123000' },
  ],
  [
    'still finer dates',
    EventEnt,
    { createdDate: '2024-03-05 10:15:30.1234567' },
    { createdDate: '2024-03-05 10:15:30.1230000' },
  ],
  [
    'a date in another form',
    LeadActivityEnt,
    { activityDate: '2024-03-05T09:30:00.250' },
    { activityDate: '2024-03-05 09:30:00' },
  ],
])('%s: what is received can be sent again', (_, mapper, received, sent) => {
  expect(mapper.toJson(mapper.toEntity(received))).toMatchObject(sent)
})

test('a fleet carries each vehicle whole, with empty texts where nothing was entered', () => {
  const moment = new Date(2024, 2, 5, 14, 7, 9)
  const vehicle = { ...emptyNormalBookingRequest(), bookingId: 'B1', bookingDate: moment }
  const fleet = FleetBookingRequestEnt.newInstance({ bookingDate: moment, createdDate: moment, modals: [vehicle] })

  const json = FleetBookingRequestEnt.toJson(fleet)
  expect(json).toMatchObject({ bookingDate: '2024-03-05 14:07:09', createdDate: '2024-03-05T14:07:09', leadId: null })

  const [sent] = json.modals as Record<string, unknown>[]
  expect(sent).toMatchObject({ bookingId: 'B1', bookingDate: '2024-03-05 14:07:09', leadId: '', evStatus: false })
  const absent = Object.keys(sent ?? {}).filter((name) => sent?.[name] === null)
  expect(absent).toEqual(['approveDate', 'registrationDate', 'createdDate', 'modifiedDate', 'bookingPrice'])
})
