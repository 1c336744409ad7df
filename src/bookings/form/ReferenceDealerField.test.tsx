// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import { carModel } from '../../vehicles/models/CarModelBean'
import { onUserChange } from '../../widgets/fields/onUserChange'
import { BookingBean } from '../BookingBean'
import { validateVehicleDetail } from '../bookingChecks'
import { ReferenceDealerField } from './ReferenceDealerField'

const user = vi.hoisted(() => ({ isHQ08: false, sellsElectric: false, dealers: [] as unknown[] }))
vi.mock('../record/refDealers', async (load) => ({
  ...(await load<typeof import('../record/refDealers')>()),
  getRefDealerList: async () => user.dealers,
}))
vi.mock('../../user/UserBloc', async (load) => ({
  ...(await load<typeof import('../../user/UserBloc')>()),
  isHQ08: () => user.isHQ08,
  isEvCarSalesperson: () => user.sellsElectric,
}))

afterEach(cleanup)

const own: DashboardEvFilterBean = { label: 'Own', value: 'D1' }
const other: DashboardEvFilterBean = { label: 'Other', value: 'D2' }
const coded = { label: 'd2 ', value: 'd2 ' }
const headOffice = { isHQ08: true, sellsElectric: false, dealers: [own, other] }
const seller = { isHQ08: false, sellsElectric: true, dealers: [own] }
const anybody = { isHQ08: false, sellsElectric: false, dealers: [] }

test.each([
  ['the head office chooses among all', headOffice, false, null, ['Own', 'Other'], own],
  ['the head office without any dealer is refused', { ...headOffice, dealers: [] }, true, null, null, null],
  ['the head office finishes one whose dealer was known by the code', headOffice, true, coded, ['Own', 'Other'], other],
  ['who sells electric cars begins no booking of one', seller, false, null, null, null],
  ['who sells electric cars finishes one, for the own dealer', seller, true, null, ['Own'], own],
  ['anybody finishes one whose dealer is named', anybody, true, other, ['Other'], other],
  ['nobody else can name a dealer', anybody, true, null, null, null],
])('%s', async (_, who, evStatus, refDealer, offered, chosen) => {
  Object.assign(user, who)
  const booking = new BookingBean({ evStatus, refDealer })
  booking.vehicle.model = carModel({ evStatus: true })
  booking.vehicle.variant = carModel({ evStatus: true })
  const enter = vi.fn()
  onUserChange(booking, enter)
  render(<ReferenceDealerField booking={booking} />)
  await act(async () => undefined)
  expect(enter).not.toHaveBeenCalled()
  const list = screen.queryByLabelText<HTMLSelectElement>('Reference Dealer')
  expect(list && [...list.options].filter(({ disabled }) => !disabled).map(({ text }) => text)).toEqual(offered)
  expect(screen.queryByText('Not allowed to book this vehicle') === null).toBe(offered !== null)
  expect(booking).toMatchObject({ refDealer: chosen, evStatus })
  expect(validateVehicleDetail(booking).success).toBe(offered !== null)
})

test('other cars need no dealer', async () => {
  Object.assign(user, anybody)
  const booking = new BookingBean()
  expect(validateVehicleDetail(booking).message).toBe('Please select a model')
  booking.vehicle.variant = carModel({})
  render(<ReferenceDealerField booking={booking} />)
  await act(async () => undefined)
  expect(document.body.textContent).toBe('')
  expect(validateVehicleDetail(booking).success).toBe(true)
})
