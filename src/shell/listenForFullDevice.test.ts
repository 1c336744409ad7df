import { expect, test, vi } from 'vitest'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { toast } from '../widgets/dialogs/toast'
import { listenForFullDevice } from './listenForFullDevice'

vi.mock('../widgets/dialogs/toast', () => ({ toast: vi.fn() }))

test('a full phone is told at most once a minute', () => {
  vi.useFakeTimers()
  QELBusEvent.build()
  listenForFullDevice()
  const toldAfter = (time: number) => {
    vi.advanceTimersByTime(time)
    QELBusEvent.get().send({ code: 'Device Full', data: null, source: 'test' })
    return vi.mocked(toast).mock.calls.length
  }
  expect([0, 0, 59_999, 1, 1].map(toldAfter)).toEqual([1, 1, 1, 2, 2])
  vi.useRealTimers()
})
