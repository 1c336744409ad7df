// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { failed } from '../../qel/core/DataResult'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { ScreenContext } from '../../qel/ui/useGoingBack'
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
