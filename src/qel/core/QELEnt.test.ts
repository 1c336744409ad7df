import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  BOOLEAN,
  DATE,
  DATE_ISO,
  DOUBLE,
  dateAs,
  INTEGER,
  initially,
  LIST_INT,
  LIST_OBJECT,
  LIST_STRING,
  MAP,
  MAP_OF,
  MAP_OF_TEXT,
  OBJECT,
  type QELEntField,
  record,
  STRING,
} from './QELEnt'

const OwnerEnt = record('Owner', { name: STRING, born: dateAs('dd/MM/yyyy') })
const ana = { name: 'Ana', born: new Date(1990, 0, 31) }
const anaJson = { name: 'Ana', born: '31/01/1990' }

const log = vi.spyOn(console, 'info')
beforeEach(() => void log.mockImplementation(() => {}))
afterEach(() => void log.mockReset())

const read = (field: QELEntField, value: unknown) => record('Test', { it: field }).toEntity({ it: value }).it

test.each<[kind: string, field: QELEntField, value: unknown, result: unknown]>([
  ['whole number with a point', INTEGER, 12.0, 12],
  ['whole number as a double', DOUBLE, 5, 5],
  ['1 of a row', BOOLEAN, 1, true],
  ['0 of a row', BOOLEAN, 0, false],
  ['TRUE as text', BOOLEAN, 'TRUE', true],
  ['yes as text', BOOLEAN, 'yes', false],
  ['date', DATE, '2024-03-05 14:07:00', new Date(2024, 2, 5, 14, 7)],
  ['date in another common form', DATE, '05/03/2024', new Date(2024, 2, 5)],
  ['date with a zone', DATE, '2024-03-05T14:07:00+08:00', new Date(Date.UTC(2024, 2, 5, 6, 7))],
  ['date in its own pattern', dateAs('MM/dd/yyyy'), '03/05/2024', new Date(2024, 2, 5)],
  ['empty date', DATE, '', null],
  ['record', OBJECT(OwnerEnt), anaJson, ana],
  ['record as text', OBJECT(OwnerEnt), JSON.stringify(anaJson), ana],
  ['records as text', LIST_OBJECT(OwnerEnt), JSON.stringify([anaJson, {}]), [ana, { name: null, born: null }]],
  ['absent records', LIST_OBJECT(OwnerEnt), undefined, []],
  ['absent list', LIST_STRING, undefined, null],
  ['list as text', LIST_INT, '[1,2]', [1, 2]],
  ['map as text', MAP, '{"a":[1]}', { a: [1] }],
])('reads a %s', (_, field, value, result) => {
  expect(read(field, value)).toEqual(result)
  expect(log.mock.calls.flat().join()).not.toContain('QELJson')
})

test.each<[kind: string, field: QELEntField, value: unknown]>([
  ['text for a whole number', INTEGER, '12'],
  ['fraction for a whole number', INTEGER, 1.5],
  ['text for a double', DOUBLE, '1.5'],
  ['number for a text', STRING, 5],
  ['number for a date', DATE, 1709618820000],
  ['map for a date', DATE, { date: '2024-03-05' }],
  ['list with a wrong member', LIST_STRING, ['a', 1]],
  ['list of records with a wrong member', LIST_OBJECT(OwnerEnt), [{}, 'x']],
  ['list for a record', OBJECT(OwnerEnt), [anaJson]],
  ['text that is no JSON', MAP, 'secret'],
])('leaves out a %s, with one log line that does not show it', (_, field, value) => {
  expect(read(field, value)).toBeNull()
  expect(log).toHaveBeenCalledOnce()
  expect(log.mock.calls[0]?.[0]).toMatch(/^QELJson -> Failed to read field : it of type : /)
  expect(log.mock.calls[0]?.[0]).not.toMatch(/secret|1709618820000|2024/)
})

test('a map keeps its good members', () => {
  expect(read(MAP_OF_TEXT, { red: '#f00', size: 4 })).toEqual({ red: '#f00' })
  expect(read(MAP_OF(OwnerEnt), { first: anaJson, second: 'x' })).toEqual({ first: ana })
})

test('a record that was written reads back equal', () => {
  const CarEnt = record('Car', {
    plate: STRING,
    price: DOUBLE,
    sold: DATE,
    synced: DATE_ISO,
    stamp: dateAs('yyyy-MM-dd HH:mm:ss.SSSSSS'),
    owner: OBJECT(OwnerEnt),
    drivers: LIST_OBJECT(OwnerEnt),
    places: MAP_OF(OwnerEnt),
  })
  const moment = new Date(2024, 2, 5, 14, 7, 9)
  const car = CarEnt.newInstance({
    price: 5,
    sold: moment,
    synced: moment,
    stamp: new Date(2024, 2, 5, 14, 7, 9, 123),
    owner: ana,
    drivers: [ana],
    places: { home: ana },
  })
  const json = CarEnt.toJson(car)
  expect(json).toEqual({
    plate: null,
    price: 5,
    sold: '2024-03-05 14:07:09',
    synced: '2024-03-05T14:07:09',
    stamp: '2024-03-05 14:07:09.123000',
    owner: anaJson,
    drivers: [anaJson],
    places: { home: anaJson },
  })
  expect(Object.keys(json)).toEqual(Object.keys(CarEnt.fields))
  expect(CarEnt.toEntity(JSON.parse(JSON.stringify(json)))).toEqual(car)
})

test('a new record has every field, none undefined, and shares nothing with the next', () => {
  const first = OwnerEnt.newInstance({ name: undefined })
  expect(first).toStrictEqual({ name: null, born: null })
  first.name = 'Ana'
  expect(OwnerEnt.newInstance().name).toBeNull()
  expect(OwnerEnt.toEntity(null)).toStrictEqual({ name: null, born: null })
})

test('a new record may start with a value, which an absent one does not take', () => {
  const MailEnt = record('Mail', { isRead: initially(BOOLEAN, false) })
  expect(MailEnt.newInstance()).toEqual({ isRead: false })
  expect(MailEnt.newInstance({ isRead: true })).toEqual({ isRead: true })
  expect(MailEnt.toEntity({ isRead: null })).toEqual({ isRead: null })
})
