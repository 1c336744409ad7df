import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QELSearchTextController } from './QELSearchTextController'

const DEBOUNCE = 1000
let searches: string[]
let endSearch: (() => void) | null
let field: QELSearchTextController

beforeEach(() => {
  vi.useFakeTimers()
  searches = []
  field = new QELSearchTextController((keyword) => {
    searches.push(keyword)
    return new Promise<void>((resolve) => (endSearch = resolve))
  }, DEBOUNCE)
})
afterEach(() => vi.useRealTimers())

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const end = async () => {
  endSearch?.()
  await pass(0)
}

test('a word typed letter by letter is searched once, a pause after its last letter', async () => {
  for (const text of ['t', 'ta', 'tan']) {
    await pass(DEBOUNCE - 1)
    field.type(text)
  }
  await pass(DEBOUNCE - 1)
  expect(searches).toEqual([])
  await pass(1)
  expect(searches).toEqual(['tan'])
})

test('retyping a word in another letter case does not put its search off', async () => {
  field.type('tan')
  await pass(DEBOUNCE - 1)
  field.type('TAN')
  await pass(1)
  expect(searches).toEqual(['tan'])
  expect(field.text).toBe('TAN')
  await end()
  await pass(DEBOUNCE)
  expect(searches).toEqual(['tan'])
})

test('what was typed while a search ran is searched once when it ends', async () => {
  field.type('tan')
  await pass(DEBOUNCE)
  field.type('tang')
  await pass(DEBOUNCE)
  field.type('tango')
  expect(searches).toEqual(['tan'])
  await end()
  expect(searches).toEqual(['tan', 'tango'])
  await end()
  await pass(DEBOUNCE)
  expect(searches).toEqual(['tan', 'tango'])
})

test('clearing searches for everything at once, or when the running search ends', async () => {
  field.setKeyword()
  expect(searches).toEqual([''])
  field.type('tan')
  field.setKeyword()
  expect(field.text).toBe('')
  await end()
  expect(searches).toEqual(['', ''])
  await end()
  await pass(DEBOUNCE)
  expect(searches).toEqual(['', ''])
})

test('a search that fails does not hold up the next', async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  const search = vi.fn().mockRejectedValue(new Error('no table'))
  field = new QELSearchTextController(search, DEBOUNCE)
  field.setKeyword('tan')
  await pass(0)
  field.setKeyword('lim')
  expect(search.mock.calls).toEqual([['tan'], ['lim']])
})

test('a field that has gone searches no more', async () => {
  field.type('tan')
  field.cancel()
  await pass(DEBOUNCE)
  expect(searches).toEqual([])
})
