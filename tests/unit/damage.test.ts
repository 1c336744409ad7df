// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { QELBusEvent } from '../../src/qel/core/QELBusEvent'
import { dialogStack } from '../../src/qel/ui/QELDialog'
import { askOfDamageAgain, listenForDamage } from '../../src/shell/listenForDamage'
import { beginAnew } from '../../src/sync/clearAllRecords'
import { press } from './press'

vi.mock('../../src/sync/clearAllRecords', () => ({ beginAnew: vi.fn(async () => ({ success: true })) }))

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] })
  QELBusEvent.build()
  listenForDamage()
  return () => vi.useRealTimers()
})

const find = () => QELBusEvent.get().send({ code: 'Database Damaged', data: null, source: 'test' })
const questions = () => dialogStack.modal().length

test('damage is told once at a time, and after "Later" again a while later or to who signs in', async () => {
  find()
  find()
  expect(questions()).toBe(1)
  expect(await press('Later')).toContain('Drafts')
  await vi.waitFor(() => expect(questions()).toBe(0))
  find()
  expect(questions()).toBe(0)

  askOfDamageAgain()
  find()
  expect(questions()).toBe(1)
  await press('Later')
  await vi.waitFor(() => expect(questions()).toBe(0))

  vi.advanceTimersByTime(60_000)
  find()
  await press('Begin Anew')
  await vi.waitFor(() => expect(questions()).toBe(0))
  expect(beginAnew).toHaveBeenCalledOnce()
})
