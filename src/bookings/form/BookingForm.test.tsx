// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import { toastFault } from '../../widgets/dialogs/toast'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import { BookingBean } from '../BookingBean'
import type { BookingStep } from '../bookingSteps'
import { BookingForm } from './BookingForm'

vi.mock('../../widgets/dialogs/toast', () => ({ toastFault: vi.fn(), dropFault: vi.fn() }))
vi.mock('./steps', () => ({ describeSteps: () => STEPS }))

/** A step that asks for one text. */
function stepFor(step: BookingFlowStep, label: string, field: 'callingName' | 'compName' | 'icNumber'): BookingStep {
  return {
    step,
    Content: ({ booking }) => <AppCustomInputField label={label} mandatory {...bind(booking, field)} />,
    check: (booking) => (booking[field] ? succeeded(null, '') : failed(`Please enter ${label}`)),
    Card: null,
  }
}

const { BOOKING_DETAILS, VEHICLE_DETAILS, SUMMARY_DETAILS } = BookingFlowStep
const STEPS = [
  stepFor(BOOKING_DETAILS, 'Name', 'callingName'),
  stepFor(VEHICLE_DETAILS, 'Company', 'compName'),
  stepFor(SUMMARY_DETAILS, 'Number', 'icNumber'),
]

const onKeep = vi.fn()
const onLeave = vi.fn()
const onConfirm = vi.fn()
function open(booking: BookingBean) {
  QELNavigator.push('NewNormalBooking')
  render(
    <ScreenContext value={QELNavigator.top() ?? null}>
      <BookingForm booking={booking} onKeep={onKeep} onLeave={onLeave} onConfirm={onConfirm} />
    </ScreenContext>,
  )
}
const tap = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
const type = (label: string, text: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value: text } })
const shown = () => screen.getByRole('heading', { level: 2 }).textContent
const toasts = () => vi.mocked(toastFault).mock.calls.flat()

beforeEach(() => {
  vi.clearAllMocks()
  QELBusEvent.build()
  HTMLElement.prototype.scrollIntoView = vi.fn()
})
afterEach(cleanup)

test('a step is left once it is complete; before that it says what it still wants', async () => {
  const booking = new BookingBean()
  open(booking)
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull()
  await tap('Next >')
  expect(toasts()).toEqual(['Please enter Name'])
  expect(document.activeElement).toBe(screen.getByLabelText('Name'))
  expect(onKeep).not.toHaveBeenCalled()
  type('Name', 'Aminah')
  await tap('Next >')
  expect(shown()).toBe('STEP 2: Vehicle Model & Price Detail')
  expect(onKeep).toHaveBeenCalledExactlyOnceWith(VEHICLE_DETAILS)
  await tap('Back')
  expect(screen.getByLabelText<HTMLInputElement>('Name').value).toBe('Aminah')
  QELNavigator.back()
  expect(onLeave).toHaveBeenCalledExactlyOnceWith(booking, BOOKING_DETAILS)
})

test('an empty field holds its step, too, such as one whose list is still on its way', async () => {
  vi.spyOn(STEPS[0] as BookingStep, 'check').mockReturnValueOnce(succeeded(null, ''))
  open(new BookingBean())
  await tap('Next >')
  expect([shown(), document.activeElement]).toEqual(['STEP 1: Booking Details', screen.getByLabelText('Name')])
  type('Name', 'Aminah')
  await tap('Next >')
  expect(shown()).toBe('STEP 2: Vehicle Model & Price Detail')
})

test('a draft goes on where it was left, and is sent only with the steps before that complete', async () => {
  const booking = new BookingBean({ previousBookingStep: SUMMARY_DETAILS, callingName: 'Aminah', icNumber: '1' })
  open(booking)
  const [question] = dialogStack.modal()
  expect(question?.options.label).toBe('Resume booking')
  await act(async () => question?.close(true))
  expect(shown()).toBe('STEP 3: Normal Booking Summary')

  await tap('Confirm')
  expect(shown()).toBe('STEP 2: Vehicle Model & Price Detail')
  expect(toasts()).toEqual(['Please enter Company'])
  expect(document.activeElement).toBe(screen.getByLabelText('Company'))
  expect(onConfirm).not.toHaveBeenCalled()

  type('Company', 'Ampang Motors')
  await tap('Next >')
  await tap('Confirm')
  await waitFor(() => expect(onConfirm).toHaveBeenCalledExactlyOnceWith(booking, SUMMARY_DETAILS))
})
