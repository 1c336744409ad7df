// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { QELFutureWidget } from './QELFutureWidget'

afterEach(cleanup)

const widget = (future: Promise<string | null>) => (
  <QELFutureWidget future={future}>{(state, data, message) => `${state} ${data} ${message}`}</QELFutureWidget>
)

async function show(future: Promise<string | null>) {
  const { container, rerender } = render(widget(future))
  await act(async () => undefined)
  return {
    text: () => container.textContent,
    change: (next: Promise<string | null>) => act(async () => rerender(widget(next))),
  }
}

test.each([
  ['goes on', new Promise<never>(() => {}), 'LOADING null Loading data'],
  ['has brought its data', Promise.resolve('42 bookings'), 'SUCCESS 42 bookings Data obtained'],
  ['has ended without data', Promise.resolve(null), 'LOADING null Loading data'],
])('a task that %s', async (_, future, expected) => {
  expect((await show(future)).text()).toBe(expected)
})

test('what a task has brought stays while the next one goes on, and gives way to its end', async () => {
  let fail = () => {}
  const { text, change } = await show(Promise.resolve('42 bookings'))
  await change(
    new Promise((_, reject) => {
      fail = () => reject(new Error('no connection'))
    }),
  )
  expect(text()).toBe('SUCCESS 42 bookings Data obtained')
  await act(async () => fail())
  expect(text()).toBe('FAILED null Failed to obtain data')
})
