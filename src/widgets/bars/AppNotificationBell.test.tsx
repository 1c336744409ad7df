// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QELBusEvent, type QELBusEventData } from '../../qel/core/QELBusEvent'
import { AppNotificationBell } from './AppNotificationBell'

type Answer = (count: number | Error) => Promise<void>

let answers: Answer[]
const loadCount = () =>
  new Promise<number>((resolve, reject) => {
    answers.push((count) => act(async () => (count instanceof Error ? reject(count) : resolve(count))))
  })
const announce = (code: 'NotiRead' | 'REFRESH_EVENTS') =>
  QELBusEvent.get().send({ code, data: null, source: 'test' } as QELBusEventData)
const name = () => screen.getByRole('button').getAttribute('aria-label')

beforeEach(() => {
  answers = []
  QELBusEvent.build()
  vi.spyOn(console, 'info').mockImplementation(() => {})
})
afterEach(cleanup)

test('the bell counts when it is shown and after each notification was read, until it goes', async () => {
  const synchronise = vi.fn()
  const { unmount } = render(<AppNotificationBell loadCount={loadCount} synchronise={synchronise} onPress={() => {}} />)
  await answers[0]?.(120)
  expect(name()).toBe('Notifications, 120 unread')
  expect(screen.getByText('120')).toBeDefined()

  announce('NotiRead')
  announce('REFRESH_EVENTS')
  expect(answers).toHaveLength(2)
  await answers[1]?.(0)
  expect(name()).toBe('Notifications')
  expect(screen.queryByText('0')).toBeNull()

  expect(synchronise).toHaveBeenCalledTimes(2)
  unmount()
  announce('NotiRead')
  expect(answers).toHaveLength(2)
})

test('the last count wins, and one that fails changes nothing', async () => {
  render(<AppNotificationBell loadCount={loadCount} synchronise={() => {}} onPress={() => {}} />)
  announce('NotiRead')
  announce('NotiRead')
  await answers[1]?.(2)
  await answers[0]?.(9)
  await answers[2]?.(new Error('no connection'))
  expect(name()).toBe('Notifications, 2 unread')
})
