// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AppCalendarSelectionBar } from './AppCalendarSelectionBar'
import { getThisMonth } from './MonthSearchBean'

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 11, 31, 23) })
  window.matchMedia = () => ({ matches: true }) as MediaQueryList
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const selections: object[] = []

function Bar() {
  const [month, select] = useState(getThisMonth)
  const onSelect = (chosen: typeof month) => {
    selections.push(chosen)
    select(chosen)
  }
  return <AppCalendarSelectionBar selected={month} onSelect={onSelect} />
}

const press = (name: string) => fireEvent.click(screen.queryByLabelText(name) ?? screen.getByText(name))
const heading = () => screen.getByRole('heading').textContent
const marked = () => document.querySelector('[aria-current]')?.getAttribute('aria-label')

const namesOf = (buttons: HTMLElement[]) => buttons.map((button) => button.getAttribute('aria-label'))

test('the bar offers seven years, and after New Year leads to the present month all the same', () => {
  render(<Bar />)
  const months = namesOf(screen.getAllByRole('button', { hidden: true }))
  expect([months.length - 1, months[1], months.at(-1)]).toEqual([84, 'January 2023', 'December 2029'])
  expect(heading()).toBe('This Month, DEC 2026')

  press('December 2029')
  expect(heading()).toBe('DEC 2029')
  vi.setSystemTime(new Date(2027, 0, 1, 1))
  press('Go Today')
  expect(heading()).toBe('This Month, JAN 2027')
  expect(marked()).toBe('January 2027')
  expect(selections).toEqual([
    { month: 12, year: 2029 },
    { month: 1, year: 2027 },
  ])
})

test('the months are one stop of a keyboard, whose arrows lead from one to the next', () => {
  render(<Bar />)
  const stops = () =>
    [...document.querySelectorAll<HTMLElement>('[aria-pressed]')].filter(({ tabIndex }) => tabIndex === 0)
  for (const [key, month] of [
    ['ArrowRight', 'January 2027'],
    ['ArrowLeft', 'December 2026'],
    ['End', 'December 2026'],
  ]) {
    fireEvent.keyDown(stops()[0] as HTMLElement, { key })
    expect(stops().map((stop) => stop.getAttribute('aria-label'))).toEqual([month])
  }
  expect(document.activeElement).toBe(stops()[0])
})

test('by ear the months around the selected one are there, and lead on to all others', () => {
  render(<Bar />)
  const heard = () => namesOf(screen.getAllByRole('button')).slice(1)
  expect([heard()[0], heard().at(-1), heard().length]).toEqual(['September 2026', 'March 2027', 7])
  press('March 2027')
  expect([heard()[0], heard().at(-1), heard().length]).toEqual(['December 2026', 'June 2027', 7])
})
