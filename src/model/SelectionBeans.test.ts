import { describe, expect, it } from 'vitest'
import { AppDateSelectionBean } from './AppDateSelectionBean'
import { AppDropdownSelectionBean } from './AppDropdownSelectionBean'
import { AppTimeSelectionBean } from './AppTimeSelectionBean'

describe('AppDropdownSelectionBean', () => {
  it.each([
    ['Johor', (label: string) => label.toUpperCase(), 'JOHOR'],
    ['Johor', () => null, 'Johor'],
    ['Johor', null, 'Johor'],
    [null, (label: string) => `${label}!`, ''],
  ])('shows %s through its formatter', (label, formatter, title) => {
    expect(new AppDropdownSelectionBean({ label, formatter }).title).toBe(title)
  })

  it('is the same entry when the value is, whatever else differs', () => {
    const entry = new AppDropdownSelectionBean({ value: '01', label: 'Johor' })
    expect(entry.equals(new AppDropdownSelectionBean({ value: '01', label: 'JOHOR', payload: 3 }))).toBe(true)
    expect(entry.equals(new AppDropdownSelectionBean({ value: '02', label: 'Johor' }))).toBe(false)
    expect(entry.equals(null)).toBe(false)
  })
})

it('shows a date in its pattern, and nothing without a date', () => {
  const format = 'EEEE, dd MMM yyyy'
  expect(new AppDateSelectionBean({ format, date: new Date(2027, 2, 4) }).getTitle()).toBe('Thursday, 04 Mar 2027')
  expect(new AppDateSelectionBean({ format }).getTitle()).toBe('')
})

it('shows a time with two digits each', () => {
  expect(new AppTimeSelectionBean({ time: { hour: 9, minute: 5 } }).getTitle()).toBe('09:05')
})
