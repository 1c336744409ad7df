// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { observable } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BookingService } from '../../api/BookingService'
import { BookingDraftDBEnt } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { memoryPreferences } from '../../device/memoryPreferences'
import { BookingStatus } from '../../model/BookingStatus'
import { entry } from '../../model/entry'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { SyncBloc } from '../../sync/SyncBloc'
import { VehicleBean } from '../../vehicles/price/VehicleBean'
import { BookingBean } from '../BookingBean'
import { processAndSubmitBooking } from '../submission/processAndSubmitBooking'
import { deliveryDatesOf } from './askForApproval'
import { BookingActions } from './BookingActions'
import { BookingStatusCard } from './BookingStatusCard'

vi.mock('../submission/processAndSubmitBooking', () => ({ processAndSubmitBooking: vi.fn() }))
vi.mock('../submission/findChange', () => ({ findChange: async () => succeeded(null) }))
const services = {
  approve: vi.spyOn(BookingService, 'SMApproveBooking'),
  reject: vi.spyOn(BookingService, 'SMRejectBooking'),
  rejectFleet: vi.spyOn(BookingService, 'SMRejectFleetBooking'),
  resend: vi.spyOn(BookingService, 'resendNormalBookingForm'),
  resendFleet: vi.spyOn(BookingService, 'resendFleetBookingForm'),
}
Element.prototype.scrollIntoView = () => undefined // jsdom has none
const leave = vi.spyOn(QELNavigator, 'close')
const findDraft = vi.spyOn(SyncServiceDB, 'getDraftBookingById')

beforeEach(async () => {
  vi.clearAllMocks()
  QELBusEvent.build()
  await QELSharedPref.build({}, memoryPreferences())
  for (const service of Object.values(services)) service.mockResolvedValue(succeeded() as never)
  leave.mockReturnValue()
  findDraft.mockResolvedValue(null)
})
afterEach(cleanup)

type Status = keyof typeof BookingStatus

async function show(designation: string, status: Status, fields: Partial<BookingBean> = {}, cars: Status[] = []) {
  await QELSharedPref.get().save('designation', designation)
  const fleetVehicles = cars.map((each) => Object.assign(new VehicleBean(), { bookingStatus: BookingStatus[each] }))
  const booking = new BookingBean({ bookingId: 'B1', bookingStatus: BookingStatus[status], fleetVehicles, ...fields })
  const typed = observable({ reason: null })
  render(
    <>
      <BookingStatusCard booking={booking} typed={typed} />
      <BookingActions booking={booking} typed={typed} />
    </>,
  )
}

const buttons = () => screen.queryAllByRole('button').map(({ textContent }) => textContent)
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const openQuestion = () => dialogStack.top()?.options.label
const asked = (question: string) => vi.waitFor(() => expect(openQuestion()).toBe(question))

/** Answers the open question, after tapping or typing what it needs. */
function answer(button: string, fill: () => void = () => undefined) {
  const question = dialogStack.top()
  const { unmount } = render(question?.content(question))
  fill()
  const last = screen.getAllByRole('button', { name: button }).at(-1)
  if (last) fireEvent.click(last)
  unmount()
}
const reason = (value: string) => () => fireEvent.change(screen.getByLabelText('Reason'), { target: { value } })

const SIGNATURE = { isDigitalSign: true }
const DECIDE = ['Reject', 'APPROVE']
const CORRECT = ['Edit', 'RESUBMIT']
const RESEND = 'Resend Booking Form'

test.each<[who: string, status: Status, fields: Partial<BookingBean>, cars: Status[], expected: string[]]>([
  ['Sales Advisor', 'TULM_PENDING_APPROVAL', {}, [], []],
  ['Sales Advisor', 'TULM_SM_REJECTED', {}, [], CORRECT],
  ['Sales Advisor', 'TULM_PENDING_SIGNATURE', SIGNATURE, [], CORRECT],
  ['Sales Advisor', 'TULM_PENDING_SIGNATURE', {}, [], []],
  ['Sales Advisor', 'TULM_SM_APPROVED', {}, [], [RESEND]],
  ['Sales Manager', 'TULM_PENDING_APPROVAL', {}, [], DECIDE],
  ['Sales Manager', 'TULM_SM_APPROVED', {}, ['NEW', 'TULM_PENDING_APPROVAL'], ['Edit >', ...DECIDE]],
  ['Sales Manager', 'TULM_SM_REJECTED', {}, [], ['Edit >', ...CORRECT]],
  ['Sales Manager', 'NEW', {}, ['NEW', 'TULM_SM_APPROVED'], ['Edit >', RESEND]],
  ['Sales Manager', 'REGISTERED', {}, [], []],
  ['Top Management', 'TULM_PENDING_APPROVAL', {}, [], []],
  ['Area Manager', 'TULM_SM_REJECTED', {}, [], []],
])('a %s finds for a booking that is %s %j %j: %j', async (who, status, fields, cars, expected) => {
  await show(who, status, fields, cars)
  expect(buttons()).toEqual(expected)
})

test('an approval asks twice, and closes the page', async () => {
  await show('Sales Manager', 'TULM_PENDING_APPROVAL')
  press('APPROVE')
  answer('APPROVE')
  await asked('Please confirm on the Estimated Delivery Date before approval?')
  expect(services.approve).not.toHaveBeenCalled()
  answer('Confirm')
  await asked('1 Booking approved!')
  expect(services.approve.mock.calls).toEqual([[{ bookingId: 'B1' }]])
  dialogStack.back()
  await vi.waitFor(() => expect(leave.mock.calls).toEqual([[undefined, true]]))
})

test('a fleet is rejected as a whole, for a reason that may be blank but not empty', async () => {
  await show('Sales Manager', 'TULM_PENDING_APPROVAL', { bookingType: 'FLEET', fleetId: 'F1' })
  press('Reject')
  answer('Reject')
  await new Promise((resolve) => setTimeout(resolve)) // the question takes the next answer
  expect(openQuestion()).toBe('Reject Booking')
  answer('Reject', reason(' '))
  await asked('1 Booking rejected!')
  expect(services.rejectFleet.mock.calls).toEqual([[{ fleetId: 'F1', reason: ' ' }]])
  dialogStack.back()
})

const DECIDED = ['TULM_SM_APPROVED', 'NEW'] as const
test.each(DECIDED)('a decision (%s) can be changed, and saving the present one sends nothing', async (status) => {
  await show('Sales Manager', status)
  const choose = (decision: string) => () => press(decision)
  press('Edit >')
  answer('Save')
  await vi.waitFor(() => expect(openQuestion()).toBeUndefined())
  await vi.waitFor(() => {
    press('Edit >') // takes no tap until the first has ended
    expect(openQuestion()).toBe('Select an action:')
  })
  answer('Save', choose('Mark as Rejected'))
  await asked('Reject Booking')
  answer('Reject', reason('No stock'))
  await asked('1 Booking rejected!')
  expect(services.reject.mock.calls).toEqual([[{ bookingId: 'B1', reason: 'No stock' }]])
  expect(services.approve).not.toHaveBeenCalled()
  dialogStack.back()
})

test('a booking that cannot be approved or sent again says why, and stays', async () => {
  const told = (reason: string) =>
    vi.waitFor(() => {
      const notice = dialogStack.dialogs.at(-1)
      render(notice?.content(notice))
      screen.getAllByText(reason)
    })
  vi.spyOn(SyncBloc, 'syncNormalBooking').mockResolvedValue(succeeded())
  services.approve.mockResolvedValue(failed('Closed'))
  await show('Sales Manager', 'TULM_PENDING_APPROVAL')
  press('APPROVE')
  answer('APPROVE')
  await asked('Please confirm on the Estimated Delivery Date before approval?')
  answer('Confirm')
  await told('Closed')
  cleanup()

  vi.mocked(processAndSubmitBooking).mockResolvedValue(failed('Busy'))
  await show('Sales Advisor', 'TULM_SM_REJECTED')
  press('RESUBMIT')
  await asked('Resubmit this booking?')
  answer('Resubmit')
  await told('Busy')
  expect(leave).not.toHaveBeenCalled()
})

test.each<[Partial<BookingBean>, ...opened: unknown[]]>([
  [{}, 'NewNormalBooking', { bookingId: 'B1' }],
  [{ bookingType: 'FLEET', fleetId: 'F1' }, 'NewFleetBooking', { fleetId: 'F1' }],
])('corrections that were kept are not passed over by sending %j again', async (fields, ...opened) => {
  const open = vi.spyOn(QELNavigator, 'pushForResult').mockResolvedValue(null)
  findDraft.mockResolvedValue(BookingDraftDBEnt.newInstance({}))
  await show('Sales Advisor', 'TULM_SM_REJECTED', fields)
  press('RESUBMIT')
  await vi.waitFor(() => expect(open.mock.calls).toEqual([opened]))
  expect(processAndSubmitBooking).not.toHaveBeenCalled()
  open.mockRestore()
})

test.each<[Partial<BookingBean>, sent: Partial<Record<keyof typeof services, object>>]>([
  [{}, { resend: { bookingId: 'B1' } }],
  [{ bookingType: 'FLEET', fleetId: 'F1' }, { resendFleet: { fleetId: 'F1' } }],
])('the customer gets the form of an approved booking %j again by %j', async (fields, sent) => {
  await show('Sales Advisor', 'TULM_SM_APPROVED', fields)
  press(RESEND)
  const calls = Object.entries(services).flatMap(([name, { mock }]) => mock.calls.map(([request]) => [name, request]))
  expect(Object.fromEntries(calls)).toEqual(sent)
})

test('each delivery date is named once', () => {
  const may = { estimatedDeliveryMonth: entry('MAY'), estimatedDeliveryDay: entry('1ST 10 DAYS') }
  const fleetVehicles = [may, {}, may].map((date) => Object.assign(new VehicleBean(), date))
  expect(deliveryDatesOf(new BookingBean())).toBe('No estimated delivery')
  expect(deliveryDatesOf(new BookingBean(may))).toBe('MAY, 1ST 10 DAYS')
  expect(deliveryDatesOf(new BookingBean({ bookingType: 'FLEET', fleetVehicles }))).toBe(
    'MAY, 1ST 10 DAYS; No estimated delivery',
  )
})
