import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../device/memoryPreferences'
import type { RecordOf } from '../qel/core/QELEnt'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import type { AnyTable, ColumnOf } from '../qel/database/QELDBEntityMapper'
import { AppDatabase, database } from './AppDatabase'
import { BookingDBEnt, BookingDraftDBEnt } from './bookings'
import { DeviceCalendarReminderDBEnt, EventDBEnt } from './calendar'
import { CorporateLeadCustomerDBEnt, LeadActivityDBEnt, LeadCustomerDBEnt, LeadInterestDBEnt } from './contacts'
import { DealerDBEnt, SADBEnt } from './dealers'
import { CityDBEnt, ConfigDBEnt, CountryCodeDBEnt, PostcodeMappingDBEnt } from './masterData'
import { AnnouncementDBEnt, GeneralNotificationDBEnt, MemoDBEnt } from './notifications'
import { SyncServiceDB } from './SyncServiceDB'
import {
  AccessoryDBEnt,
  BrandModelDBEnt,
  ColorDBEnt,
  ModelGroupDBEnt,
  ModelTypeDBEnt,
  PriceDBEnt,
  PriceTypeDBEnt,
  SpecFieldDBEnt,
  SpecValueDBEnt,
} from './vehicles'

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
})

afterEach(() => {
  vi.useRealTimers()
})

/** Makes these the only rows of the table. Each is a list of values in the order of the columns. */
async function fill<T extends AnyTable>(table: T, columns: readonly ColumnOf<T>[], rows: readonly unknown[][]) {
  const records = rows.map((row) => table.newInstance(Object.fromEntries(columns.map((name, at) => [name, row[at]]))))
  const filled = await database().transaction((all) => {
    all.clear(table)
    all.saveList(table, records as RecordOf<T>[])
  })
  expect(filled).toBe(true)
}

/** One column of what a query found, in its order. */
async function found(query: Promise<object | object[] | null>, column: string): Promise<string> {
  const rows = await query
  if (!rows) return 'null'
  return [rows]
    .flat()
    .map((row) => (row as Record<string, unknown>)[column])
    .join(' ')
}

const { getBookingById, getBookingListByIcNumOrLeadId, getLastPrice, getPrice } = SyncServiceDB

describe('bookings', () => {
  beforeAll(async () => {
    const columns = [
      'bookingId',
      'bookingDate',
      'status',
      'bookingStatus',
      'salesPersonId',
      'icNumber',
      'leadId',
    ] as const
    const rows = [
      ['undated', null, '1', 'NEW', 'S1', '', 'L1'],
      ['old', new Date(2024, 0, 31), '1', 'REG', 'S1', 'IC1', ''],
      ['new', new Date(2024, 1, 1), '1', 'NEW', 'S2', 'IC1', 'L1'],
      ['deleted', new Date(2024, 0, 31, 1), '0', 'NEW', 'S1', 'IC2', 'L2'],
    ]
    await fill(
      BookingDBEnt,
      [...columns, 'fleetId'],
      rows.map((row) => [...row, row[0] === 'new' ? null : 'F1']),
    )
    await fill(BookingDraftDBEnt, columns, rows)
  })

  test.each([
    ['all', () => SyncServiceDB.getBookingList(), 'new old undated'],
    ['drafts', () => SyncServiceDB.getDraftBookingList(), 'new old undated'],
    ['some statuses', () => SyncServiceDB.getBookingsByStatus(['NEW', 'PEN']), 'new deleted undated'],
    ['an adviser', () => SyncServiceDB.getBookingListBySalesPersonId('S1'), 'deleted old undated'],
    ['a contact by both numbers', () => getBookingListByIcNumOrLeadId('IC1', 'L1'), 'new old undated'],
    ['a contact by identity card', () => getBookingListByIcNumOrLeadId('IC1', ''), 'new old'],
    ['a contact by lead id', () => getBookingListByIcNumOrLeadId(null, 'L1'), 'new undated'],
    ['a contact without numbers', () => getBookingListByIcNumOrLeadId('', ''), ''],
    ['one', () => getBookingById('deleted'), 'deleted'],
    ['an unknown one', () => getBookingById('F1'), ''],
    ['an unknown fleet', () => getBookingById('new', true), ''],
  ])('%s', async (_, query, expected) => {
    expect(await found(query(), 'bookingId')).toBe(expected)
  })

  test('the vehicles of a fleet', async () => {
    const ids = (await getBookingById('F1', true))?.map(({ bookingId }) => bookingId)
    expect(ids?.sort()).toEqual(['deleted', 'old', 'undated'])
  })

  test('a draft is replaced, found and deleted by its id', async () => {
    const draft = (bookingNo: string) => BookingDraftDBEnt.newInstance({ bookingId: 'mine', bookingNo })
    for (const number of ['1', '2']) expect(await SyncServiceDB.syncDraftBookings([draft(number)])).toBe(true)
    expect(await SyncServiceDB.getDraftBookingById('mine')).toMatchObject({ bookingNo: '2' })
    expect(await SyncServiceDB.deleteDraftBookingById('mine')).toBe(true)
    expect(await SyncServiceDB.getDraftBookingById('mine')).toBeNull()
    expect(await SyncServiceDB.getDraftBookingById('old')).not.toBeNull()
  })
})

describe.each([
  [
    'people',
    LeadCustomerDBEnt,
    SyncServiceDB.getLeadCustomers,
    SyncServiceDB.getLeadCustomersRecent,
    SyncServiceDB.getLeadCustomersByMonth,
    SyncServiceDB.getLeadCustomerById,
  ],
  [
    'companies',
    CorporateLeadCustomerDBEnt,
    SyncServiceDB.getCorporateCustomers,
    SyncServiceDB.getCorporateCustomersRecent,
    SyncServiceDB.getCorporateCustomersByMonth,
    SyncServiceDB.getCorporateCustomerById,
  ],
])('%s', (_, table, getAll, getRecent, getByMonth, getById) => {
  beforeAll(() =>
    fill(
      table,
      ['leadId', 'status', 'createdDate', 'modifiedDate'],
      [
        ['january', '1', new Date(2024, 0, 31, 23, 59, 59), new Date(2024, 4, 1)],
        ['first', '1', new Date(2024, 1, 1), new Date(2024, 4, 6)],
        ['last', '1', new Date(2024, 1, 29, 23, 59, 59), new Date(2024, 4, 3)],
        ['march', '1', new Date(2024, 2, 1), new Date(2024, 4, 4)],
        ['year', '1', new Date(2023, 1, 10), new Date(2024, 4, 5)],
        ['deleted', '0', new Date(2024, 1, 10), new Date(2024, 4, 7)],
        ['undated', '1', null, null],
      ],
    ),
  )

  test('come newest first, without the deleted ones', async () => {
    expect(await found(getAll(), 'leadId')).toBe('first year march last january undated')
    expect(await found(getRecent(), 'leadId')).toBe('first year march last january')
  })

  test('belong to the month in which they were created', async () => {
    expect(await found(getByMonth(2, 2024), 'leadId')).toBe('last first')
    expect(await found(getByMonth(12, 2024), 'leadId')).toBe('')
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2023, 1, 28) })
    expect(await found(getByMonth(), 'leadId')).toBe('year')
  })

  test('are found by id, also when deleted', async () => {
    expect(await found(getById('deleted'), 'status')).toBe('0')
    expect(await getById('unknown')).toBeNull()
  })
})

test('the interests of a contact include deleted ones', async () => {
  const rows = [
    ['a', 'L1', '0'],
    ['b', 'L2', '1'],
  ]
  await fill(LeadInterestDBEnt, ['leadInterestId', 'leadId', 'status'], rows)
  expect(await found(SyncServiceDB.getLeadInterestByLeadId('L1'), 'leadInterestId')).toBe('a')
})

describe('activities', () => {
  beforeAll(() =>
    fill(
      LeadActivityDBEnt,
      ['leadActivityId', 'leadId', 'status', 'activityDate'],
      [
        ['april', 'L1', '1', new Date(2024, 3, 30, 23, 59, 59)],
        ['early', 'L2', '1', new Date(2024, 3, 1)],
        ['noon', 'L1', '1', new Date(2024, 3, 10, 12)],
        ['may', 'L1', '1', new Date(2024, 4, 1)],
        ['march', 'L2', '1', new Date(2024, 2, 31, 23, 59, 59)],
        ['deleted', 'L1', '0', new Date(2024, 3, 20)],
        ['oldest', 'L2', '1', new Date(2020, 0, 1)],
      ],
    ),
  )

  test.each([
    ['from a day on', () => SyncServiceDB.getAllLeadActivities(new Date(2024, 3, 10, 18)), 'may april noon'],
    ['of a month', () => SyncServiceDB.getLeadActivitiesForMonth(4, 2024), 'early noon april'],
    ['of a contact', () => SyncServiceDB.getLeadActivitiesForLead('L1'), 'noon april may'],
    ['of a contact, newest first', () => SyncServiceDB.getLeadActivitiesForLead('L1', 'DESC'), 'may april noon'],
    ['next', () => SyncServiceDB.getRecentReminders(new Date(2024, 2, 31)), 'march early noon april may'],
    [
      'next, with past ones',
      () => SyncServiceDB.getRecentReminders(new Date(2024, 3, 10, 13)),
      'april may noon early march',
    ],
    ['one', () => SyncServiceDB.getLeadActivityById('noon'), 'noon'],
    ['a deleted one', () => SyncServiceDB.getLeadActivityById('deleted'), 'null'],
  ])('%s', async (_, query, expected) => {
    expect(await found(query(), 'leadActivityId')).toBe(expected)
  })

  test('one goes, with all its events in the calendar', async () => {
    const link = (reminderId: string, calendarEventId: string) =>
      DeviceCalendarReminderDBEnt.newInstance({ reminderId, calendarEventId })
    for (const row of [link('noon', '1'), link('noon', '2'), link('may', '3')]) {
      expect(await SyncServiceDB.saveDeviceCalendar(row)).toBe(true)
    }
    expect(await found(SyncServiceDB.getDeviceCalendar('may'), 'calendarEventId')).toBe('3')
    expect(await SyncServiceDB.deleteDeviceCalendar('noon')).toBe(true)
    expect(await found(database().getList(DeviceCalendarReminderDBEnt), 'calendarEventId')).toBe('3')

    expect(await SyncServiceDB.deleteLeadActivityById('noon')).toBe(true)
    expect(await found(SyncServiceDB.getLeadActivitiesForLead('L1'), 'leadActivityId')).toBe('april may')
  })
})

describe.each([
  ['memos', MemoDBEnt, 'memoId', 'createdDate', SyncServiceDB.getMemo, SyncServiceDB.setMemoRead],
  [
    'announcements',
    AnnouncementDBEnt,
    'announcementId',
    'createdDate',
    SyncServiceDB.getAnnouncement,
    SyncServiceDB.setAnnouncementRead,
  ],
  [
    'pushes',
    GeneralNotificationDBEnt,
    'id',
    'dateTime',
    SyncServiceDB.getGeneralNotifications,
    SyncServiceDB.setGeneralRead,
  ],
] as const)('%s', (_, table: AnyTable, id, date, getAll, setRead) => {
  test('come newest first, and the opened one is marked', async () => {
    const rows = [
      ['old', new Date(2024, 0, 1, 9, 0, 1)],
      ['new', new Date(2024, 0, 1, 9, 0, 2)],
      ['undated', null],
    ]
    await fill(table, [id, date], rows)
    const before = await getAll()
    expect(await found(getAll(), id)).toBe('new old undated')
    expect(await setRead('old')).toBe(true)
    expect(await setRead('unknown')).toBe(true)
    expect(await getAll()).toEqual(before?.map((row, at) => ({ ...row, isRead: at === 1 })))
  })
})

test('events are in every month that they touch', async () => {
  await fill(
    EventDBEnt,
    ['campaignId', 'startDate', 'endDate'],
    [
      ['april', '2024-04-01', '2024-04-02'],
      ['evening', '2024-03-31 20:00:00', '2024-03-31 22:00:00'],
      ['into', '2024-02-28', '2024-03-01'],
      ['endless', '2024-03-05', null],
      ['through', '2023-12-24', '2024-04-01'],
      ['february', '2024-02-01', '2024-02-29'],
    ],
  )
  const events = (month?: number, year?: number) => found(SyncServiceDB.getEvents(month, year), 'campaignId')
  expect(await events(3, 2024)).toBe('through into endless evening')
  expect(await events(2, 2024)).toBe('through february into')
  expect(await events(12, 2023)).toBe('through')
  expect(await events(5, 2024)).toBe('')
  expect(await events(3)).toBe('through february into endless evening april')
})

describe('master data', () => {
  beforeAll(async () => {
    await fill(
      CityDBEnt,
      ['id', 'cityCode', 'cityDesc', 'state', 'status'],
      [
        ['1', 'MR', 'Muar', 'Johor', '1'],
        ['2', 'KG', 'Kajang', 'Selangor', '1'],
        ['3', 'BP', 'Batu Pahat', 'Johor', '1'],
        ['4', 'JB', 'Johor Bahru', 'Johor', '0'],
        ['5', 'KR', 'Kangar', 'Perlis', '0'],
      ],
    )
    await fill(
      PostcodeMappingDBEnt,
      ['id', 'postCode', 'status'],
      [
        ['1', '84000', '1'],
        ['2', '84000', '0'],
        ['3', '43000', '1'],
      ],
    )
    await fill(
      CountryCodeDBEnt,
      ['id', 'name'],
      [
        ['1', 'Singapore'],
        ['2', 'Malaysia'],
      ],
    )
    await fill(
      ConfigDBEnt,
      ['id', 'type', 'status'],
      [
        ['2', 'race', '1'],
        ['10', 'race', '1'],
        ['1', 'race', '1'],
        ['3', 'race', '0'],
        ['4', 'gender', '1'],
      ],
    )
    await fill(
      SADBEnt,
      ['userId', 'icNumber', 'createdDate'],
      [
        ['1', 'IC1', new Date(2023, 0, 1)],
        ['2', 'IC2', new Date(2024, 0, 1)],
      ],
    )
    await fill(DealerDBEnt, ['subDealerName'], [['Muar Motor'], ['Batu Auto']])
  })

  test.each([
    ['states', () => SyncServiceDB.getStates(), 'state', 'Johor Perlis Selangor'],
    ['cities', () => SyncServiceDB.getCities(), 'cityCode', 'BP KG MR'],
    ['cities of a state', () => SyncServiceDB.getCitiesByStateCode('Johor'), 'cityCode', 'BP MR'],
    ['a city', () => SyncServiceDB.getCityByCityCode('KG'), 'id', '2'],
    ['a city that is no longer offered', () => SyncServiceDB.getCityByCityCode('JB'), 'id', 'null'],
    ['a postcode', () => SyncServiceDB.getPostcodeMappingByPostcode('84000'), 'id', '1'],
    ['countries', () => SyncServiceDB.getCountryCodes(), 'name', 'Malaysia Singapore'],
    ['a pick-list', () => SyncServiceDB.getConfigs('race'), 'id', '2 10 1'],
    ['a pick-list in order', () => SyncServiceDB.getConfigs('race', { orderBy: 'id' }), 'id', '1 10 2'],
    ['advisers', () => SyncServiceDB.getSAList(), 'userId', '2 1'],
    ['an adviser by user id', () => SyncServiceDB.getSAById('2'), 'userId', '2'],
    ['an adviser by identity card', () => SyncServiceDB.getSAById('IC2'), 'userId', '2'],
    ['sub-dealers', () => SyncServiceDB.getDealerList(), 'subDealerName', 'Batu Auto Muar Motor'],
  ])('%s', async (_, query, column, expected) => {
    expect(await found(query(), column)).toBe(expected)
  })
})

describe('vehicles', () => {
  beforeAll(async () => {
    await fill(
      BrandModelDBEnt,
      ['model', 'brand', 'status'],
      [
        ['Z2', 'Zeta', '1'],
        ['A2', 'Alpha', '1'],
        ['A1', 'Alpha', '1'],
        ['A0', 'Alpha', '0'],
        ['G1', 'Gone', '0'],
      ],
    )
    await fill(
      ModelGroupDBEnt,
      ['modelGroupId', 'modelGroupDesc', 'status'],
      [
        ['1', 'Merak', '1'],
        ['2', 'Helang', null],
        ['3', 'Punai', '0'],
      ],
    )
    await fill(
      AccessoryDBEnt,
      ['id', 'modelGroupId', 'accessoryType', 'status'],
      [
        ['mats', 'M', '1', '1'],
        ['tint', 'M', '3', '1'],
        ['other', 'N', '1', '1'],
        ['gone', 'M', '1', '0'],
      ],
    )
    await fill(
      ColorDBEnt,
      ['id', 'colorCode', 'modelTypeCode', 'status'],
      [
        ['0', 'W01', 'V1', '0'],
        ['1', 'W01', 'V1', '1'],
        ['2', 'R21', 'V1', null],
        ['3', 'B30', 'V2', '1'],
        ['4', 'G05', 'V1', '0'],
      ],
    )
    await fill(
      PriceTypeDBEnt,
      ['priceListCode', 'status'],
      [
        ['PL02', '1'],
        ['PL01', null],
        ['PL00', '0'],
      ],
    )
    await fill(
      SpecFieldDBEnt,
      ['specFieldId', 'specGroupId'],
      [
        ['1', 'engine'],
        ['2', 'seats'],
      ],
    )
    await fill(
      SpecValueDBEnt,
      ['specValueId', 'model', 'type', 'variant', 'status'],
      [
        ['0', 'M', 'T', 'V', '0'],
        ['1', 'M', 'T', 'V'],
        ['2', 'X', 'T', 'V'],
        ['3', 'M', 'X', 'V'],
        ['4', 'M', 'T', 'X'],
      ],
    )
  })

  const car = { model: 'M', type: 'T', variant: 'V' }
  test.each([
    ['brands', () => SyncServiceDB.getBrands(), 'brand', 'Alpha Zeta'],
    ['models of a brand', () => SyncServiceDB.getModelsByBrand('Alpha'), 'model', 'A1 A2'],
    ['own models', () => SyncServiceDB.getModelGroup(), 'modelGroupDesc', 'Helang Merak Punai'],
    ['own models on offer', () => SyncServiceDB.getOfferedModelGroups(), 'modelGroupDesc', 'Helang Merak'],
    ['an own model', () => SyncServiceDB.getModelGroupById('2'), 'modelGroupDesc', 'Helang'],
    ['accessories', () => SyncServiceDB.getAccessoriesListByGroupId('M'), 'id', 'mats tint'],
    ['window tint', () => SyncServiceDB.getAccessoriesListByGroupIdAndTypes('M', [3]), 'id', 'tint'],
    ['other accessories', () => SyncServiceDB.getAccessoriesListByGroupIdAndTypes('M', [1, 2]), 'id', 'mats'],
    ['colours of a variant', () => SyncServiceDB.getColorsByModelTypeId('V1'), 'id', '1 2'],
    ['a withdrawn colour', () => SyncServiceDB.getColorByCode('V1', 'G05'), 'id', '4'],
    ['a colour that is offered again', () => SyncServiceDB.getColorByCode('V1', 'W01'), 'id', '1'],
    ['price lists', () => SyncServiceDB.getPriceTypeList(), 'priceListCode', 'PL01 PL02'],
    ['a group of specifications', () => SyncServiceDB.getSpecField('seats'), 'specFieldId', '2'],
    ['the specifications of a car', () => SyncServiceDB.getSpecValuesByModel(car), 'specValueId', '1'],
  ])('%s', async (_, query, column, expected) => {
    expect(await found(query(), column)).toBe(expected)
  })

  test('a dealer sells the variants that name it or every dealer', async () => {
    await fill(
      ModelTypeDBEnt,
      ['modelTypeCode', 'dealerInvolved', 'allDealers', 'showStatus', 'status'],
      [
        ['everywhere', [], '1', '1', '1'],
        ['named', ['D10', 'D1'], '0', '1', '1'],
        ['longer', ['D10', 'XD1', ''], '0', '1', '1'],
        ['hidden', ['D1'], '1', '0', '1'],
        ['withdrawn', ['D1'], '1', '1', '0'],
      ],
    )
    const variants = (dealerCode: string | null) =>
      found(SyncServiceDB.getOfferedModelTypes(dealerCode), 'modelTypeCode')
    expect(await variants('D1')).toBe('everywhere named')
    expect(await variants('D10')).toBe('everywhere named longer')
    expect(await variants('')).toBe('everywhere')
    expect(await variants(null)).toBe('everywhere')
    expect(await found(SyncServiceDB.getModelTypeByCode('withdrawn'), 'modelTypeCode')).toBe('withdrawn')
  })

  test('the newest price counts that was not withdrawn', async () => {
    const [may, june, july] = [new Date(2024, 4, 1), new Date(2024, 5, 1), new Date(2024, 6, 1)]
    await fill(
      PriceDBEnt,
      ['priceId', 'modelTypeCode', 'priceListCode', 'status', 'createdDate', 'modifiedDate'],
      [
        ['old', 'V1', 'PL01', '1', may, july],
        ['before', 'V1', 'PL01', '1', june, june],
        ['current', 'V1', 'PL01', '1', june, july],
        ['withdrawn', 'V1', 'PL01', '0', july, july],
        ['variant', 'V2', 'PL01', '0', june, june],
        ['variant before', 'V2', 'PL01', '0', may, july],
        ['list', 'V1', 'PL02', '1', july, july],
      ],
    )
    expect(await found(getPrice('V1', 'PL01'), 'priceId')).toBe('current')
    expect(await getPrice('V2', 'PL01')).toBeNull()
    expect(await getPrice('V2', 'PL02')).toBeNull()
    const last = ['V1', 'V2'].map((variant) => found(getLastPrice(variant, 'PL01'), 'priceId'))
    expect(await Promise.all(last)).toEqual(['current', 'variant'])
    expect(await found(SyncServiceDB.getPricesOfList('PL01'), 'priceId')).toBe('current')
    expect(await found(SyncServiceDB.getPriceByPriceId('withdrawn'), 'priceId')).toBe('withdrawn')
  })
})

test('a list that could not be read is told from an empty one', async () => {
  await database().clear(CityDBEnt)
  expect(await SyncServiceDB.getCities()).toEqual([])
  await database().close()
  expect(await SyncServiceDB.getCities()).toBeNull()
  expect(await getPrice('V1', 'PL01')).toBeNull()
})
