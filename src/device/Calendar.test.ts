// @vitest-environment jsdom
import { beforeEach, describe, expect, test, vi } from 'vitest'

const plugin = vi.hoisted(() => ({
  requestFullCalendarAccess: vi.fn(),
  listCalendars: vi.fn(),
  getDefaultCalendar: vi.fn(),
  createEvent: vi.fn(),
  deleteEvent: vi.fn(),
}))
vi.mock('@ebarooni/capacitor-calendar', () => ({ CapacitorCalendar: plugin, EventAvailability: { BUSY: 0 } }))

const EVENT = {
  title: 'TULM Test Drive - Tan Wei Ling',
  description: 'Tan Wei Ling',
  start: new Date(2027, 2, 5, 9, 45),
  end: new Date(2027, 2, 5, 11),
}

beforeEach(() => {
  vi.resetModules()
  vi.resetAllMocks()
})

async function start(onPhone: boolean) {
  vi.doMock('./platform', () => ({ onPhone }))
  return import('./Calendar')
}

describe('on a phone', () => {
  beforeEach(() => {
    plugin.requestFullCalendarAccess.mockResolvedValue({ result: 'granted' })
    plugin.getDefaultCalendar.mockResolvedValue({ result: null })
    plugin.createEvent.mockResolvedValue({ id: '17', ics: null })
  })

  const holidays = { id: 'holidays', allowsContentModifications: false }
  const own = { id: 'own', allowsContentModifications: true }
  const work = { id: 'work', allowsContentModifications: true }
  /** Android does not say what can be written to. */
  const unknown = { id: 'unknown', allowsContentModifications: null }

  test.each([
    ['the default one', [holidays, own, work], work, 'work'],
    ['the default one of an Android phone', [unknown, { ...unknown, id: 'own' }], { id: 'own' }, 'own'],
    ['without a default one, the first that can be written to', [holidays, own, work], null, 'own'],
  ])('an event goes into %s', async (_, calendars, usual, expected) => {
    plugin.listCalendars.mockResolvedValue({ result: calendars })
    plugin.getDefaultCalendar.mockResolvedValue({ result: usual })
    const { saveCalendarEvent } = await start(true)
    expect(await saveCalendarEvent(EVENT)).toBe('17')
    expect(plugin.createEvent).toHaveBeenCalledExactlyOnceWith({
      calendarId: expected,
      title: EVENT.title,
      description: EVENT.description,
      startDate: EVENT.start.getTime(),
      endDate: EVENT.end.getTime(),
      isAllDay: false,
      availability: 0,
    })
  })

  test('nothing is written where nothing can be, nor touched without access', async () => {
    plugin.listCalendars.mockResolvedValue({ result: [holidays] })
    const { saveCalendarEvent, removeCalendarEvent } = await start(true)
    expect(await saveCalendarEvent(EVENT)).toBeNull()

    plugin.listCalendars.mockResolvedValue({ result: [own] })
    plugin.requestFullCalendarAccess.mockResolvedValue({ result: 'denied' })
    expect(await saveCalendarEvent(EVENT)).toBeNull()
    expect(await removeCalendarEvent('17')).toBe(false)
    expect(plugin.createEvent).not.toHaveBeenCalled()
    expect(plugin.deleteEvent).not.toHaveBeenCalled()
  })

  test('an event is taken out by its id alone', async () => {
    const { removeCalendarEvent } = await start(true)
    expect(await removeCalendarEvent('17')).toBe(true)
    expect(plugin.deleteEvent).toHaveBeenCalledExactlyOnceWith({ id: '17' })
  })
})

test('in a browser the user is asked once, and can change the answer', async () => {
  const ask = vi.spyOn(window, 'confirm').mockReturnValue(false)
  const { saveCalendarEvent, removeCalendarEvent } = await start(false)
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
