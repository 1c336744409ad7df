// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { changeActivity } from './changeActivity'

test('the lists of reminders hear of an activity that may have been saved, and its form is left once it surely was', async () => {
  const heard: string[] = []
  QELBusEvent.build().listen({ onBusEventReceived: ({ code }) => heard.push(code) })
  const leave = vi.spyOn(QELNavigator, 'close').mockReturnValue()
  await changeActivity(async () => failed('No internet connection found'), 'Activity saved!')
  for (const dialog of dialogStack.modal()) dialog.dismiss()
  expect([heard, leave.mock.calls.length]).toEqual([['REFRESH_EVENTS'], 0])

  await changeActivity(async () => succeeded(), 'Activity saved!')
  dialogStack.top()?.dismiss()
  await vi.waitFor(() => expect(leave).toHaveBeenCalledOnce())
  expect(heard).toEqual(['REFRESH_EVENTS', 'REFRESH_EVENTS'])
})
