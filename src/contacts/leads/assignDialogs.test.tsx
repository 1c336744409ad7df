// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LeadService } from '../../api/LeadService'
import { PrebookService } from '../../api/PrebookService'
import type { SABean } from '../../model/SABean'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { dialogStack } from '../../qel/ui/QELDialog'
import { showAutoAssign, showConfirmAssign } from './assignDialogs'

vi.mock('../../sync/bookingSync', () => ({ syncNormalBooking: async () => succeeded() }))

const adviser: SABean = {
  kind: 'SABean',
  id: 'lim',
  userId: 'lim',
  profileId: null,
  saleAdvisorName: 'Lim',
  mobileNumber: '012-5551',
}
const done = failed('assigned SUCCESSFULLY')

let sources: string[]
let answer: (result: DataResult<unknown>) => Promise<void>

beforeEach(() => {
  vi.useFakeTimers()
  sources = []
  QELBusEvent.build().listen({ onBusEventReceived: ({ code, source }) => sources.push(`${code} ${source}`) })
})
afterEach(() => vi.useRealTimers())

const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time))
function answering() {
  return new Promise<never>((resolve) => {
    answer = (result) => act(async () => resolve(result as never))
  })
}

const leadAssign = vi.spyOn(LeadService, 'leadAssign').mockImplementation(answering)
const leadAutoAssign = vi.spyOn(LeadService, 'leadAutoAssign').mockImplementation(answering)
const prebookAssign = vi.spyOn(PrebookService, 'prebookAssign').mockImplementation(answering)
const prebookAutoAssign = vi.spyOn(PrebookService, 'prebookAutoAssign').mockImplementation(answering)

test.each([
  ['leads', () => showConfirmAssign('lead', ['1', '2'], adviser), leadAssign, 'AssignedLead'],
  ['pre-bookings', () => showConfirmAssign('pre_booking', ['1'], adviser), prebookAssign, 'AssignedPreBook'],
  ['all leads', () => showAutoAssign('lead', 40), leadAutoAssign, 'AssignedLead'],
  ['all pre-bookings', () => showAutoAssign('pre_booking', 3), prebookAutoAssign, 'AssignedPreBook'],
])('%s are assigned once, a failure can be tried again, and the lists hear of both', async (_, ask, call, source) => {
  const result = ask()
  const question = dialogStack.top()
  const { unmount } = render(question?.content(question))
  const confirm = () => fireEvent.click(screen.getByRole('button', { name: /^Yes/ }))

  confirm()
  confirm()
  dialogStack.back()
  await answer(succeeded(null, 'The advisor is on leave'))
  expect(dialogStack.top()?.options.label).toBe('API Error')
  dialogStack.back()
  expect([dialogStack.top(), call.mock.calls.length, sources]).toEqual([question, 1, [`assign ${source}`]])

  confirm()
  await answer(done)
  await pass(900)
  // The server gets a moment to spread all pre-bookings.
  expect(sources).toHaveLength(call === prebookAutoAssign ? 1 : 2)
  await pass(5000)
  expect(await result).toBe(true)
  expect([dialogStack.top(), call.mock.calls.length, sources]).toEqual([
    undefined,
    2,
    [`assign ${source}`, `assign ${source}`],
  ])
  unmount()
})

test('the question tells which adviser is meant, and who leaves it assigns nothing', async () => {
  const result = showConfirmAssign('lead', ['1'], adviser)
  const question = dialogStack.top()
  render(question?.content(question))
  expect(screen.getByText(/Please confirm/).textContent).toMatch(/Lim\s*012-5551$/)
  fireEvent.click(screen.getByRole('button', { name: 'Close' }))
  expect(await result).toBe(false)
  expect(sources).toEqual([])
})
