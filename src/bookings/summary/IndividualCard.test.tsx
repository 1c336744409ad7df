// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AppImageEnt } from '../../model/AppImageBean'
import { BookingStatus } from '../../model/BookingStatus'
import { entry } from '../../model/entry'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELWeb } from '../../qel/web/QELWeb'
import { VehicleBean } from '../../vehicles/price/VehicleBean'
import { BookingBean } from '../BookingBean'
import { IndividualCard } from './IndividualCard'

vi.mock('../../qel/core/QELGlobalConfig', () => ({ configField: () => 'https://pictures/' }))
const fetched = vi.spyOn(QELWeb.prototype, 'doGET')

beforeEach(() => {
  fetched.mockReset()
  fetched.mockResolvedValue({ success: true, code: 200, message: '', data: null, raw: null, file: new Uint8Array(9) })
  URL.createObjectURL = () => 'blob:picture'
  URL.revokeObjectURL = () => undefined
})
afterEach(cleanup)

const show = (fields: Partial<BookingBean>) =>
  act(async () => {
    render(<IndividualCard booking={new BookingBean({ bookingId: 'b/1', ...fields })} />)
  })

test('a side of the identity card that a sent booking does not hold comes from the server', async () => {
  const nricFront = AppImageEnt.newInstance({ base64: 'AAAA' })
  await show({ nricFront })
  expect(fetched).not.toHaveBeenCalled()
  expect(screen.getByRole('img', { name: 'Back of NRIC Card: picture missing' }).localName, 'an icon').toBe('svg')
  cleanup()
  await show({ nricFront, bookingStatus: BookingStatus.TULM_SM_REJECTED })
  expect(fetched.mock.calls).toEqual([['https://pictures/bookings/b%2F1/nric_back.png', { wantsFile: true }]])
  expect(screen.getAllByRole('img').map((side) => side.getAttribute('alt'))).toEqual([
    'Front of NRIC Card',
    'Back of NRIC Card',
  ])
})

test('the identity card of a fleet’s buyer comes from a car that the server has', async () => {
  const added = Object.assign(new VehicleBean(), { bookingId: 'added' })
  const sent = Object.assign(new VehicleBean(), { bookingId: 'sent', bookingStatus: BookingStatus.TULM_SM_REJECTED })
  await show({ bookingType: 'FLEET', fleetVehicles: [added, sent], bookingStatus: BookingStatus.TULM_SM_REJECTED })
  expect(fetched.mock.calls.map(([address]) => address)).toEqual([
    'https://pictures/bookings/sent/nric_front.png',
    'https://pictures/bookings/sent/nric_back.png',
  ])
})

test('the sides of an identity card have their names also while they load', async () => {
  fetched.mockReturnValue(new Promise(() => {}))
  await show({ bookingStatus: BookingStatus.TULM_PENDING_APPROVAL })
  for (const side of ['Front', 'Back']) screen.getByRole('button', { name: `Loading ${side} of NRIC Card` })
})

test.each([
  [404, 'picture missing'],
  [0, 'picture not available'],
])('who listens hears of an identity card that the server answers with %i: "%s"', async (code, reason) => {
  fetched.mockResolvedValue({ success: false, code, message: '', data: null, raw: null })
  await show({ bookingStatus: BookingStatus.TULM_PENDING_APPROVAL })
  for (const side of ['Front', 'Back']) {
    const name = `${side} of NRIC Card: ${reason}`
    expect(screen.getByRole('img', { name }).innerHTML, 'a plain card').toBe('')
    fireEvent.click(screen.getByRole('button', { name }))
    const large = dialogStack.top()
    await act(async () => render(large?.content(large)))
    fireEvent.click(screen.getByRole('button', { name: new RegExp(`^Close ?${name}$`) }))
    expect(large?.closing).toBe(true)
  }
})

test('a damaged picture leaves the rest of the card readable', async () => {
  await show({ nricFront: AppImageEnt.newInstance({ base64: 'no*base64' }), firstName: 'Siti' })
  expect([screen.getByText('SITI'), screen.queryByAltText('Front of NRIC Card')]).toEqual([expect.anything(), null])
})

test.each([
  [null, '900101145678', '900101-14-5678'],
  ['9', 'A90010114567', 'A90010114567'],
])('the number of an owner of category %s, "%s", reads "%s"', async (category, icNumber, text) => {
  await show({ icNumber, jpjOwnerCategory: category ? entry(category) : null })
  expect(screen.getByText(text)).toBeDefined()
})
