// @vitest-environment jsdom
import { act, cleanup, render, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { noteAnswer, noteRequest } from '../web/QELConnection'
import { InFront } from './InFront'
import { useComingBack } from './useComingBack'

const asked = vi.fn()
/** The server answers, or somebody else does with what cannot be read. */
let isAnswered = true

function Shown(options: Parameters<typeof useComingBack>[1]) {
  useComingBack(asked, options)
  return null
}

const page = (isInFront: boolean, options: Parameters<typeof useComingBack>[1] = {}) => (
  <InFront when={isInFront}>
    <Shown {...options} />
  </InFront>
)

/** Tells how often it is asked anew during a change. */
async function requests(change: () => unknown): Promise<number> {
  asked.mockClear()
  await act(async () => change())
  if (isAnswered) noteAnswer(noteRequest())
  return asked.mock.calls.length
}

function turn(visibility: DocumentVisibilityState) {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility)
  document.dispatchEvent(new Event('visibilitychange'))
}

function beAwayFor(seconds: number) {
  turn('hidden')
  vi.setSystemTime(Date.now() + seconds * 1000)
  turn('visible')
}

beforeEach(() => {
  isAnswered = true
  noteAnswer(noteRequest())
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 4, 18) })
})
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

test.each([
  ['a glance at something else', 59, 0],
  ['a minute', 60, 1],
  ['a night', 14 * 3600, 1],
  ['some time in which the clock was put back', -3600, 1],
])('after %s what is in front is asked for as often as it takes', async (_, seconds, expected) => {
  render(page(true))
  expect(await requests(() => beAwayFor(seconds))).toBe(expected)
})

test('what lies behind asks once it comes to the front, however often the user was away', async () => {
  const { rerender } = render(page(false))
  expect(await requests(() => beAwayFor(100))).toBe(0)
  expect(await requests(() => beAwayFor(100))).toBe(0)
  expect(await requests(() => rerender(page(true)))).toBe(1)
  expect(await requests(() => rerender(page(false)))).toBe(0)
  expect(await requests(() => rerender(page(true)))).toBe(0)
})

test('what others change all day asks whenever the user comes back to it', async () => {
  const { rerender } = render(page(true, { fromAnywhere: true }))
  await requests(() => rerender(page(false, { fromAnywhere: true })))
  expect(await requests(() => rerender(page(true, { fromAnywhere: true })))).toBe(1)
})

test('what everything else relies on is asked for at each return, once, whatever is in front', async () => {
  const { rerender } = render(page(false, { evenBehind: true }))
  expect(await requests(() => beAwayFor(100))).toBe(1)
  expect(await requests(() => rerender(page(true, { evenBehind: true })))).toBe(0)
  expect(await requests(() => beAwayFor(100))).toBe(1)
})

test('a phone that wakes up without connection asks again once it has one', async () => {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  render(page(true))
  expect(await requests(() => beAwayFor(100))).toBe(1)
  expect(await requests(() => beAwayFor(100))).toBe(1)
  online.mockReturnValue(true)
  expect(await requests(() => dispatchEvent(new Event('online')))).toBe(1)
  expect(await requests(() => dispatchEvent(new Event('online')))).toBe(0)
})

test('as long as nothing was answered, a glance at something else is enough to ask again', async () => {
  render(page(true))
  isAnswered = false
  expect(await requests(() => beAwayFor(100))).toBe(1)
  isAnswered = true
  expect(await requests(() => beAwayFor(5))).toBe(1)
  expect(await requests(() => beAwayFor(5))).toBe(0)
})

test('a late answer to what was asked before is none to what is asked now', async () => {
  render(page(true))
  isAnswered = false
  const early = noteRequest()
  await requests(() => beAwayFor(100))
  noteAnswer(early)
  expect(await requests(() => beAwayFor(5))).toBe(1)
})

test.each([
  ['once more after a minute', false, 1],
  ['no more when it was answered', true, 0],
])('who stays is served %s', async (_, answered, expected) => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  render(page(true))
  isAnswered = answered
  await requests(() => beAwayFor(100))
  expect(await requests(() => vi.advanceTimersByTimeAsync(60_000))).toBe(expected)
  expect(await requests(() => vi.advanceTimersByTimeAsync(600_000))).toBe(0)
})

test('an app that was started without connection asks once it has one', async () => {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  vi.resetModules()
  const started = await import('./useComingBack')
  renderHook(() => started.useComingBack(asked))
  online.mockReturnValue(true)
  expect(await requests(() => dispatchEvent(new Event('online')))).toBe(1)
})
