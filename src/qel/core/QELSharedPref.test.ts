import { expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { DATE, record, STRING } from './QELEnt'
import { QELSharedPref } from './QELSharedPref'

const UserEnt = record('User', { name: STRING, since: DATE })

test('is refused before it was built', () => {
  expect(QELSharedPref.isBuilt).toBe(false)
  expect(() => QELSharedPref.get()).toThrow('You have not initialized QELSharedPref')
})

test('every kind of value is there at once and after a restart', async () => {
  const store = memoryPreferences()
  const user = UserEnt.newInstance({ name: 'Ana', since: new Date(2024, 2, 5, 14, 7) })
  const check = (pref: QELSharedPref) => {
    expect(pref.getString('text')).toBe('12')
    expect(pref.getInt('number', 0)).toBe(12)
    expect(pref.getBool('flag')).toBe(true)
    expect(pref.getStringList('list')).toEqual(['a', ''])
    expect(pref.getObject('user', UserEnt)).toEqual(user)
    expect(pref.getString('removed')).toBe('')
  }

  const pref = await QELSharedPref.build({ removed: 'x' }, store)
  const writes = [
    pref.save('text', '12'),
    pref.save('number', 12),
    pref.save('flag', true),
    pref.save('list', ['a', '']),
    pref.saveObject('user', UserEnt, user),
    pref.remove('removed'),
  ]
  check(pref)
  await Promise.all(writes)
  check(await QELSharedPref.build({}, store))
})

test('absent values have defaults', async () => {
  const pref = await QELSharedPref.build({}, memoryPreferences())
  expect(pref.getString('x')).toBe('')
  expect(pref.getInt('x', 7)).toBe(7)
  expect(pref.getBool('x')).toBe(false)
  expect(pref.getStringList('x')).toEqual([])
  expect(pref.getObject('x', UserEnt)).toBeNull()
})

test('initial values replace what was stored', async () => {
  const texts = new Map([['appName', '"Old"']])
  await QELSharedPref.build({ appName: 'TULM+' }, memoryPreferences(texts))
  expect(QELSharedPref.get().getString('appName')).toBe('TULM+')
  expect(texts.get('appName')).toBe('"TULM+"')
})

test('a broken record reads as none and is named in the log', async () => {
  const log = vi.spyOn(console, 'info').mockImplementation(() => {})
  const pref = await QELSharedPref.build({}, memoryPreferences(new Map([['user', 'abc']])))
  expect(pref.getObject('user', UserEnt)).toBeNull()
  expect(log).toHaveBeenCalledWith('QELSharedPref -> Failed to decode object User')
})

test('a full device does not keep the app from starting', async () => {
  const full = { ...memoryPreferences(), set: () => Promise.reject(new Error('quota exceeded')) }
  const pref = await QELSharedPref.build({ appName: 'TULM+' }, full)
  expect(pref.getString('appName')).toBe('TULM+')
  await expect(pref.save('x', 1)).rejects.toThrow('quota exceeded')
})
