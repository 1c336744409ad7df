// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { QELPanel, RouteContext } from './QELPanel'
import type { RouteTable } from './ScreenTable'
import { useLoadAhead } from './useLoadAhead'

let isBusy = false

function Home() {
  useLoadAhead(() => isBusy)
  return null
}

const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))

beforeEach(() => {
  vi.useFakeTimers()
  isBusy = false
  return () => vi.useRealTimers()
})

test('screens are loaded once nobody has touched the app for a while, and it has nothing to do', async () => {
  const load = vi.fn(async () => () => null)
  const { unmount } = render(
    <RouteContext value={{ First: load, Second: async () => () => null } as unknown as RouteTable}>
      <Home />
    </RouteContext>,
  )
  await pass(1.5)
  fireEvent.pointerDown(document.body)
  await pass(1.5)
  isBusy = true
  await pass(60)
  expect(load).not.toHaveBeenCalled()
  isBusy = false
  await pass(1)
  expect(load).toHaveBeenCalledTimes(1)
  unmount()
})

test('what could not be loaded ahead is loaded when it is opened, all others at once', async () => {
  const missing = vi
    .fn()
    .mockRejectedValueOnce(new Error('no connection'))
    .mockResolvedValue(() => 'Quotations')
  const routes = { Missing: missing, There: async () => () => 'Bookings' } as unknown as RouteTable
  const show = (name?: string) => (
    <RouteContext value={routes}>
      <Home />
      {name && <QELPanel {...({ name } as { name: 'Tutorial' })} />}
    </RouteContext>
  )
  const { rerender } = render(show())
  await pass(5)
  expect(missing).toHaveBeenCalledTimes(1)
  rerender(show('There'))
  expect(screen.getByText('Bookings')).toBeTruthy()
  rerender(show('Missing'))
  await pass(0)
  expect(screen.getByText('Quotations')).toBeTruthy()
})
