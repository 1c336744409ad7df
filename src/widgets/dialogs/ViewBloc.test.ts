import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failed } from '../../qel/core/DataResult'
import { dialogStack } from '../../qel/ui/QELDialog'
import { showRefusal, showSessionExpired, toast } from './ViewBloc'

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

test('a refusal is told, unless the notice of the ended session tells it', () => {
  const refusal = failed('E0010: Your session has expired')
  showRefusal(refusal) // nobody was signed in, so there is no notice
  expect(open()).toHaveLength(1)
  showSessionExpired(() => {})
  showRefusal(refusal)
  expect(open()).toHaveLength(2)
})
