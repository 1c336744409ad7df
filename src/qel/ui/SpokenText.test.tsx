// @vitest-environment jsdom
import { act, render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { SpokenText, tell } from './SpokenText'

test('of texts that follow each other the last is told, one that is called off is not, and none stays', () => {
  vi.useFakeTimers()
  const { container } = render(<SpokenText />)
  const said: string[] = []
  const listen = () => {
    for (let time = 0; time < 10_000; time += 100) {
      act(() => vi.advanceTimersByTime(100))
      const text = container.textContent ?? ''
      if (text !== said.at(-1)) said.push(text)
    }
  }
  for (const text of ['61 found', '2 found', '1 found']) {
    tell(text)
    act(() => vi.advanceTimersByTime(100))
  }
  listen()
  tell('Refreshing')()
  listen()
  tell('1 found')
  listen()
  expect(said).toEqual(['', '1 found', '', '1 found', ''])
})
