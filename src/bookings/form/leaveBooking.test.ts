// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { BookingDraftDBEnt } from '../../db/bookings'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/toast'
import { BookingBean } from '../BookingBean'
import { saveBookingToDraft } from '../drafts/drafts'
import { leaveBooking } from './leaveBooking'

vi.mock('../drafts/drafts', () => ({ saveBookingToDraft: vi.fn() }))
vi.mock('../../widgets/dialogs/toast', () => ({ toast: vi.fn() }))

afterEach(() => vi.clearAllMocks())

/** Answers the question that is open. */
async function answer(name: string) {
  const question = dialogStack.top()
  if (name === 'the back key') return dialogStack.back()
  const { unmount } = render(question?.content(question))
  await act(async () => fireEvent.click(screen.getByRole('button', { name })))
  unmount()
}

type Outcome = [isLeft: boolean, ...calls: ('save' | 'discard' | 'remove' | 'toast')[]]

test.each<[answers: string[], hasFormer: boolean, isWritten: boolean, outcome: Outcome]>([
  [['Save Draft'], false, true, [true, 'save']],
  [['Save Draft'], false, false, [false, 'save', 'toast']],
  [['Close'], false, true, [false]],
  [['the back key'], false, true, [false]],
  [['Discard'], false, true, [true, 'discard']],
  [['Discard', 'Keep Draft'], true, true, [true, 'discard']],
  [['Discard', 'Remove Draft'], true, true, [true, 'remove']],
  [['Discard', 'Close'], true, true, [false]],
])('%j over a draft from before: %s, with one that is written: %s, leads to %j', async (...run) => {
  const [answers, hasFormer, isWritten, outcome] = run
  vi.mocked(saveBookingToDraft).mockResolvedValue(isWritten)
  QELNavigator.push('Home')
  QELNavigator.push('NewNormalBooking')
  const form = QELNavigator.top()
  const booking = new BookingBean()
  const keeper = { former: hasFormer ? BookingDraftDBEnt.newInstance() : null, discard: vi.fn(), remove: vi.fn() }

  leaveBooking(booking, BookingFlowStep.VEHICLE_DETAILS, keeper)
  for (const name of answers) await answer(name)

  expect(dialogStack.modal()).toEqual([])
  const calls = { save: vi.mocked(saveBookingToDraft), ...keeper, toast: vi.mocked(toast) }
  const called = (['save', 'discard', 'remove', 'toast'] as const).filter((name) => calls[name].mock.calls.length)
  expect([form?.closing, ...called]).toEqual(outcome)
  if (called.includes('save')) expect(calls.save).toHaveBeenCalledWith(booking, BookingFlowStep.VEHICLE_DETAILS)
})
