import { afterEach, expect, it, vi } from 'vitest'
import { dialogStack, showQELDialog, showQELDialogForResult } from './QELDialog'

const nothing = () => null
const seen = () => dialogStack.dialogs.filter((dialog) => dialogStack.isSeen(dialog))
afterEach(() => {
  for (const dialog of [...dialogStack.dialogs]) dialogStack.remove(dialog)
})

it('goes on once after a dialog, however often it is dismissed', () => {
  const then = vi.fn()
  const dialog = showQELDialog(nothing)
  dialog.dismiss()
  dialog.dismiss(then)
  dialog.dismiss(then)
  expect(then).toHaveBeenCalledOnce()
})

it('goes on when the closing was shown, if that takes a time of its own', () => {
  vi.useFakeTimers()
  const then = vi.fn()
  showQELDialog(nothing, { transitionDuration: 300 }).dismiss(then)
  vi.advanceTimersByTime(299)
  expect(then).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(then).toHaveBeenCalledOnce()
  vi.useRealTimers()
})

it('closes the top dialog with the back key, but none that refuses, and no notice', async () => {
  const chosen = showQELDialogForResult(nothing)
  const loading = showQELDialog(nothing, { backKey: false })
  showQELDialog(nothing, { modal: false })

  expect(dialogStack.back()).toBe(true)
  expect(dialogStack.top()).toBe(loading)
  loading.dismiss()
  expect(dialogStack.back()).toBe(true)
  expect(await chosen).toBeNull()
  expect(dialogStack.back()).toBe(false)
})

it('answers with the first value that a dialog is closed with', async () => {
  const chosen = showQELDialogForResult<number>(nothing)
  dialogStack.top()?.close(0)
  dialogStack.dialogs[0]?.close(1)
  expect(await chosen).toBe(0)
})

it('is seen as it leaves if nothing lies over it, and as it stays if no wait does', () => {
  const ground = showQELDialog(nothing, { alignment: 'fill' })
  const [stays, leaves, wait] = [{}, {}, { hidesOthers: true }].map((options) => showQELDialog(nothing, options))
  leaves?.dismiss()
  expect(seen()).toEqual([ground, wait])
  wait?.dismiss()
  expect(seen()).toEqual([ground, wait])
  if (wait) dialogStack.remove(wait)
  expect(seen()).toEqual([ground, stays])
})

it('leaves what lies below as it is when it closes before it is seen', () => {
  vi.useFakeTimers()
  const question = showQELDialog(nothing)
  const wait = showQELDialog(nothing, { hidesOthers: true, seenFrom: performance.now() + 200 })
  expect(dialogStack.top()).toBe(wait)
  vi.advanceTimersByTime(199)
  wait.dismiss()
  vi.advanceTimersByTime(1)
  expect(seen()).toEqual([question])
  question.dismiss()
  expect(seen(), 'as it leaves').toEqual([question])
  vi.useRealTimers()
})

it('lets a sheet that fills the screen leave in its own way until the wait after it is seen', () => {
  const sheet = showQELDialog(nothing, { alignment: 'fill' })
  sheet.dismiss()
  const wait = showQELDialog(nothing, { hidesOthers: true, seenFrom: performance.now() + 200 })
  expect(seen()).toEqual([sheet])
  wait.dismiss()
  expect(seen()).toEqual([sheet])
})
