import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { delay, loop } from './QELCodeUtil'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a loop tells where it stands', () => {
  const steps: unknown[] = []
  loop(new Set(['a', 'b', 'c']), (...step) => steps.push(step))
  loop(['only'], (...step) => steps.push(step))
  expect(steps).toEqual([
    ['a', 0, true, false],
    ['b', 1, false, false],
    ['c', 2, false, true],
    ['only', 0, true, true],
  ])
})

test('a delayed step runs once its time has come, unless called off; its failure is logged', async () => {
  const log = vi.spyOn(console, 'info').mockImplementation(() => {})
  const step = vi.fn()
  delay(500, step)
  delay(500, step)()
  delay(500, () => Promise.reject(new Error('broken')))
  await vi.advanceTimersByTimeAsync(499)
  expect(step).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(step).toHaveBeenCalledOnce()
  expect(log).toHaveBeenCalledWith('[QELAsync] A delayed step failed with error : broken')
})
