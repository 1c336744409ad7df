// @vitest-environment jsdom
import { act, render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELNavigator, Route } from '../../qel/ui/QELNavigator'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import { waitForContent } from '../../qel/ui/useHeldPage'
import { useFormRecord } from './useFormRecord'

test('a form whose record is gone closes itself, and not what was opened over it', async () => {
  for (const name of ['MoreMenu', 'NewNormalBooking', 'LoanCalculator'] as const) QELNavigator.push(name)
  const [, form] = QELNavigator.routes
  function Form() {
    useFormRecord(async () => failed('Booking not found'))
    return null
  }
  render(
    <ScreenContext value={form ?? null}>
      <Form />
    </ScreenContext>,
  )
  await vi.waitFor(() => expect(form?.closing).toBe(true))
  expect(QELNavigator.top()?.name).toBe('LoanCalculator')
})

test('a form comes in with its record, also with one that is long to read', async () => {
  vi.useFakeTimers()
  const screen = new Route('' as never, {}, {})
  function Form() {
    useFormRecord(async () => {
      await new Promise((resolve) => setTimeout(resolve, 300))
      return succeeded({})
    })
    return null
  }
  render(
    <ScreenContext value={screen}>
      <Form />
    </ScreenContext>,
  )
  const setOff = vi.fn()
  waitForContent(screen)?.then(setOff)
  await act(() => vi.advanceTimersByTimeAsync(299))
  expect(setOff).not.toHaveBeenCalled()
  await act(() => vi.advanceTimersByTimeAsync(1))
  expect(setOff).toHaveBeenCalled()
  vi.useRealTimers()
})
