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
    Promise.resolve(waitForContent(page)).then(setOff)
    return { rerender, setOff }
  }
  const [whole, quick, slow] = [open(false), open(true), open(true)]
  const setOff = () => [whole, quick, slow].map((page) => page.setOff.mock.calls.length)
  await vi.advanceTimersByTimeAsync(100)
  expect(setOff()).toEqual([1, 0, 0])
  quick.rerender(false)
  await vi.advanceTimersByTimeAsync(0)
  expect(setOff()).toEqual([1, 1, 0])
  await vi.advanceTimersByTimeAsync(50)
  expect(setOff()).toEqual([1, 1, 1])
})
