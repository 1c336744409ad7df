// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toast } from '../../widgets/dialogs/ViewBloc'
import { BookingBean } from '../BookingBean'
import { saveBookingToDraft } from '../drafts/drafts'
import { leaveBooking } from './leaveBooking'

vi.mock('../drafts/drafts', () => ({ saveBookingToDraft: vi.fn() }))
vi.mock('../../widgets/dialogs/ViewBloc', () => ({ toast: vi.fn() }))

afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

test.each<[answer: string, isWritten: boolean, isLeft: boolean, isSaved: boolean]>([
  ['Save Draft', true, true, true],
  ['Save Draft', false, false, true],
  ['Discard', false, true, false],
  ['the back key', false, false, false],
])('"%s" with a draft that is written: %s, leaves the form: %s', async (answer, isWritten, isLeft, isSaved) => {
  vi.mocked(saveBookingToDraft).mockResolvedValue(isWritten)
  QELNavigator.push('Home')
  QELNavigator.push('NewNormalBooking')
  const form = QELNavigator.top()
  const booking = new BookingBean()

  const discard = vi.fn()
  leaveBooking(booking, BookingFlowStep.VEHICLE_DETAILS, { discard })
  const question = dialogStack.top()
  if (answer === 'the back key') dialogStack.back()
  else {
    render(question?.content(question))
    await act(async () => fireEvent.click(screen.getByRole('button', { name: answer })))
  }

  expect(question?.closing).toBe(true)
  expect(form?.closing).toBe(isLeft)
  expect(vi.mocked(saveBookingToDraft).mock.calls).toEqual(isSaved ? [[booking, BookingFlowStep.VEHICLE_DETAILS]] : [])
  expect(discard).toHaveBeenCalledTimes(answer === 'Discard' ? 1 : 0)
  expect(toast).toHaveBeenCalledTimes(isSaved && !isWritten ? 1 : 0)
})
