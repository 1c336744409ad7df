// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { observable } from 'mobx'
import { afterEach, expect, test, vi } from 'vitest'
import { showQELDialog } from './QELDialog'
import { QELStage } from './QELStage'
import type { RouteTable } from './ScreenTable'

vi.mock('./PageTransition', () => ({ DIALOG_DURATION: 0, playDialog: async () => {} }))

afterEach(cleanup)

test('a short message comes into a region that was there before, and no dialog silences it', () => {
  render(<QELStage routes={{} as RouteTable} />)
  const region = screen.getByRole('status')
  act(() => {
    showQELDialog(() => 'Why is the booking rejected?')
    showQELDialog(() => 'Please enter a reason', { modal: false })
  })
  expect(region.textContent).toBe('Please enter a reason')
  expect(region.closest('[inert]')).toBeNull()
  expect(screen.getByRole('dialog').ariaModal).toBeNull()
})

test('what fails in a dialog leaves all else as it is', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('reportError', vi.fn())
  const bean = observable<{ car: { name: string } | null }>({ car: { name: 'Sanjung 1.3 G' } })
  render(<QELStage routes={{} as RouteTable} />)
  act(() => {
    showQELDialog(() => 'The other dialog', { modal: false })
    showQELDialog(() => (bean.car as { name: string }).name)
  })
  expect(screen.getByText('Sanjung 1.3 G')).toBeTruthy()

  act(() => {
    bean.car = null
  })
  expect(screen.getByText('The other dialog')).toBeTruthy()
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Go Back' })))
  expect(screen.queryByRole('alert')).toBeNull()
})
