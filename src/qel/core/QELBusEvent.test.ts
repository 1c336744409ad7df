import { beforeEach, expect, test, vi } from 'vitest'
import { QELBusEvent, type QELBusEventListener } from './QELBusEvent'

const event = { data: null, code: 'Theme Updated', source: 'test' } as const
let bus: QELBusEvent
let calls: string[]

const note = (name: string) => () => void calls.push(name)
const listener = (name: string): QELBusEventListener => ({ onBusEventReceived: note(name) })

beforeEach(() => {
  bus = QELBusEvent.build()
  calls = []
})

test('listeners are called first, then callbacks, each in the order of their first registration', () => {
  bus.listenInvoke('x', note('old x'))
  bus.listenInvoke('y', note('y'))
  bus.listenInvoke('x', note('x'))
  bus.listen(listener('A'))
  bus.listen(listener('B'))
  bus.listen(listener('elsewhere'), 'another channel')
  bus.send(event)
  expect(calls).toEqual(['A', 'B', 'x', 'y'])
})

test('a failing receiver is logged and stops nobody', () => {
  const log = vi.spyOn(console, 'info').mockImplementation(() => {})
  const fail = () => {
    throw new Error('broken')
  }
  bus.listen({ onBusEventReceived: fail })
  bus.listenInvoke('x', fail)
  bus.listenInvoke('y', note('y'))
  bus.send(event)
  expect(calls).toEqual(['y'])
  expect(log.mock.calls.map(([line]) => line)).toEqual(
    Array(2).fill('[QELBusEvent] Exception encountered on sending bus event with error : broken'),
  )
})

test('what is removed is called no more, not even by the event that removed it', () => {
  const twice = listener('twice')
  const closed = listener('closed')
  bus.listen({
    onBusEventReceived: () => {
      bus.dispose(closed)
      bus.disposeInvoke('closed')
    },
  })
  bus.listen(closed)
  bus.listen(twice)
  bus.listen(twice)
  bus.dispose(twice)
  bus.listenInvoke('closed', note('closed'))
  bus.listenInvoke('open', note('open'))
  bus.send(event)
  expect(calls).toEqual(['twice', 'open'])
})

test('a bus is found by its module; a new one starts without receivers', () => {
  expect(() => QELBusEvent.get('web')).toThrow('[QELBusEvent] Instance for module web')
  const web = QELBusEvent.build('web')
  expect(QELBusEvent.get('web')).toBe(web)
  expect(QELBusEvent.get()).toBe(bus)
  bus.listen(listener('A'))
  QELBusEvent.build()
  QELBusEvent.get().send(event)
  expect(calls).toEqual([])
})
