// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, expect, test, vi } from 'vitest'
import { AmRmTmService } from '../../api/AmRmTmService'
import { AmrmtmBookingEnt, AmrmtmLeadEnt, AmrmtmProspectEnt } from '../../api/statistics'
import { ProfileEnt, UserEnt } from '../../api/User'
import { EV_ALONE } from '../../model/DashboardEvFilterBean'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { saveLoggedInProfile } from '../../user/UserBloc'
import {
  getDealerPerfBookings,
  getDealerPerfProspects,
  getTeamPerfBookings,
  getTeamPerfLeads,
  getTeamPerfProspects,
} from './performanceLists'
import { getBookingStatistic, getLeadStatistic, getProspectStatistic } from './TeamPerfBeans'

const month = { label: 'March', month: 3, year: 2027 }
const getBookings = vi.spyOn(AmRmTmService, 'getBookings')
const getProspects = vi.spyOn(AmRmTmService, 'getProspects')
const getTestDrives = vi.spyOn(AmRmTmService, 'getProspectsTestDrive')
const getLeads = vi.spyOn(AmRmTmService, 'getLeadEngagement')

beforeAll(async () => {
  await QELSharedPref.build()
  const profile = ProfileEnt.newInstance({ designation: 'Branch Manager' })
  await saveLoggedInProfile(UserEnt.newInstance({ userId: 'u1', icNumber: 'ic1', dealerCode: 'KT01', profile }))
})

test('a team has its manager first, and counts a figure that is none as 0', async () => {
  const bookings = [
    { referenceId: 'lim', name: 'Lim', actual: '3', target: '4' },
    { referenceId: 'ic1', name: 'Mei', actual: '2', target: '' },
    { referenceId: null, name: 'Nobody', actual: 'many', target: '4' },
  ]
  getBookings.mockResolvedValue(succeeded(AmrmtmBookingEnt.toEntity({ bookings })))
  const list = getTeamPerfBookings({ month: null })
  await list.reload()
  expect(list.items.map((row) => [row.name, row.isSelf, row.actualBookings, row.targetBookings])).toEqual([
    ['Mei', true, 2, 0],
    ['Lim', false, 3, 4],
    ['Nobody', false, 0, 4],
  ])
  expect(getBookingStatistic(list.items)).toEqual({ totalActual: 5, totalTarget: 8, percentage: 62.5 })
  expect(getBookings).toHaveBeenCalledWith({
    role: 'Sales Manager',
    referenceId: 'KT01',
    bookingStatus: '',
    month: undefined,
    year: undefined,
    evFilter: undefined,
  })
})

test('what lies under a dealer is asked for with its own id and role', async () => {
  getBookings.mockResolvedValue(succeeded(AmrmtmBookingEnt.toEntity({ bookings: [{ referenceId: 'ic1' }] })))
  const dealer = { name: 'Bayu', referenceId: 'BS02', designation: 'Dealer' }
  const list = getDealerPerfBookings('REG', { dealer, month, evFilter: EV_ALONE })
  await list.reload()
  expect(list.items).toMatchObject([{ bookingStatus: 'REG', isSelf: false }])
  const asked = { role: 'Dealer', referenceId: 'BS02', bookingStatus: 'REG', month: 3, year: 2027, evFilter: 'EV' }
  expect(getBookings).toHaveBeenLastCalledWith(asked)
})

test('test drives of a team share one target, those of dealers have their own', async () => {
  const prospects = [
    { referenceId: '1', name: 'Aina', hot: '1', warm: '2', cold: '0', target: '8' },
    { referenceId: '2', name: 'Lim', hot: '1', warm: '1', target: '10' },
  ]
  const corporateProspects = [{ referenceId: '1', name: 'Aina', hot: '2', warm: '0', cold: '1', target: '8' }]
  const answer = succeeded(AmrmtmProspectEnt.toEntity({ prospects, corporateProspects }))
  getTestDrives.mockResolvedValue(answer)
  getProspects.mockResolvedValue(answer)

  const read = async (list: ReturnType<typeof getTeamPerfProspects>) => {
    await list.reload()
    const { totalActual, totalTarget } = getProspectStatistic(list.items)
    return [list.items.map(({ name }) => name), totalActual, totalTarget]
  }
  expect(await read(getTeamPerfProspects(true, { month }))).toEqual([['Aina', 'Lim'], 8, 10])
  expect(await read(getTeamPerfProspects(false, { month }))).toEqual([['Aina', 'Lim'], 8, 18])
  // Whose prospects were not counted whole is no row of the management's.
  expect(await read(getDealerPerfProspects(false, { month }))).toEqual([['Aina'], 6, 8])
})

test.each([
  [[1, 3], 33],
  [[2, 3], 67],
  [[49, 2000], 3], // 2.45, which is 2.5 first
  [[0, 0], 0],
])('%j leads contacted and assigned are %i%%', async ([contacted = 0, assigned = 0], percentage) => {
  const leads = [{ referenceId: '1', contacted: `${contacted}`, notContacted: `${assigned - contacted}` }]
  getLeads.mockResolvedValue(succeeded(AmrmtmLeadEnt.toEntity({ leads })))
  const list = getTeamPerfLeads({ month })
  await list.reload()
  expect(getLeadStatistic(list.items)).toEqual({ totalContacted: contacted, totalAssigned: assigned, percentage })
})

test.each([
  ['refuses', failed('No connection')],
  ['has nothing to say', succeeded()],
  ['leaves them out', succeeded(AmrmtmBookingEnt.toEntity({}))],
  ['talks nonsense', succeeded(AmrmtmBookingEnt.toEntity({ bookings: 'many' }))],
])('figures stay when the server %s', async (_, answer) => {
  getBookings.mockResolvedValue(succeeded(AmrmtmBookingEnt.toEntity({ bookings: [{ name: 'Lim', actual: '3' }] })))
  const list = getTeamPerfBookings({ month })
  await list.reload()
  expect(list.failure).toBeNull()
  getBookings.mockResolvedValue(answer)
  await list.reload()
  expect(list.failure).not.toBeNull()
  expect(list.items).toMatchObject([{ name: 'Lim', actualBookings: 3 }])
})
