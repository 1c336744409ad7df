// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Route } from './QELNavigator'
import { ScreenContext } from './useGoingBack'
import { useHeldPage, waitForContent } from './useHeldPage'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

test('a page waits for its content, for a moment at most, and for none that is there', async () => {
  const open = (isHeld: boolean) => {
    const page = new Route('' as never, {}, {})
    const wrapper = ({ children }: { children: React.ReactNode }) => (
      <ScreenContext value={page}>{children}</ScreenContext>
    )
    const { rerender } = renderHook(useHeldPage, { initialProps: isHeld, wrapper })
    const setOff = vi.fn()
    const waiting = waitForContent(page)
    waiting?.then(setOff)
    return { waiting, rerender, setOff }
  }
  expect(open(false).waiting).toBeNull()

  const [quick, slow] = [open(true), open(true)]
  await vi.advanceTimersByTimeAsync(100)
  expect(quick.setOff).not.toHaveBeenCalled()
  quick.rerender(false)
  await vi.advanceTimersByTimeAsync(0)
  expect([quick.setOff.mock.calls.length, slow.setOff.mock.calls.length]).toEqual([1, 0])
  await vi.advanceTimersByTimeAsync(50)
  expect(slow.setOff).toHaveBeenCalledOnce()
})
