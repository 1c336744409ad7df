import type { ReactElement } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dialogStack } from '../../qel/ui/QELDialog'
import { dropFault, toast, toastFault } from './toast'

/** What has been opened and not closed. */
const open = () => dialogStack.dialogs.filter(({ closing }) => !closing)

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.runAllTimers()
  for (const dialog of [...dialogStack.dialogs]) {
    dialog.dismiss()
    dialogStack.remove(dialog)
  }
  vi.useRealTimers()
})

test('a short message that is asked for again while it shows stays for its time anew', () => {
  toast('Please enter the title')
  const [first] = open()
  toast('Please enter some detail')
  vi.advanceTimersByTime(1500)
  toast('Please enter the title')
  toast('Please enter some detail')
  vi.advanceTimersByTime(1999)
  expect(open()).toEqual([first])
  vi.advanceTimersByTime(1)
  expect(open()).toHaveLength(1)
  expect(open()).not.toEqual([first])
  vi.advanceTimersByTime(2000)
  expect(open()).toEqual([])
})

test('a long message stays for as long as it takes to read', () => {
  toast('Password must contain at least 8 characters, 1 number and 1 uppercase letter')
  vi.advanceTimersByTime(4000)
  expect(open()).toHaveLength(1)
  vi.advanceTimersByTime(2000)
  expect(open()).toEqual([])
})

test('what a form lacks makes room for what it lacks now, and goes with the form; other messages stay', () => {
  const told = () => open().map((notice) => (notice.content(notice) as ReactElement<{ message: string }>).props.message)
  toastFault('Please select state.')
  vi.advanceTimersByTime(1500)
  toastFault('Please select city.')
  expect(told()).toEqual(['Please select city.'])
  vi.advanceTimersByTime(1999)
  expect(told()).toEqual(['Please select city.'])
  toast('Contact not found')
  dropFault()
  expect(told()).toEqual(['Contact not found'])
  toastFault('Please select state.')
  toastFault('Please select city.')
  expect(told(), 'the refusal does not wait').toEqual(['Please select city.'])
  dropFault()
  expect(told()).toEqual(['Contact not found'])
  vi.advanceTimersByTime(2000)
  expect(told()).toEqual([])
})
