// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'

const EVENT = {
  title: 'TULM Test Drive - Tan Wei Ling',
  description: 'Tan Wei Ling',
  start: new Date(2027, 2, 5, 9, 45),
  end: new Date(2027, 2, 5, 11),
}

test('in a browser the user is asked once, and can change the answer', async () => {
  const ask = vi.spyOn(window, 'confirm').mockReturnValue(false)
  const { saveCalendarEvent, removeCalendarEvent } = await import('./Calendar')
  const { allowCalendar, readCalendar } = await import('./CalendarBrowser')
  expect(await saveCalendarEvent(EVENT)).toBeNull()
  expect(await saveCalendarEvent(EVENT)).toBeNull()
  expect(ask).toHaveBeenCalledOnce()

  allowCalendar(true)
  const id = await saveCalendarEvent(EVENT)
  expect(readCalendar().events).toEqual([{ ...EVENT, id, calendarId: 'own' }])
  await removeCalendarEvent(id ?? '')
  expect(readCalendar().events).toEqual([])
})
