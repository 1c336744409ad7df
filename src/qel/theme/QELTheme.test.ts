// @vitest-environment jsdom
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { type DataResult, failed, succeeded } from '../core/DataResult'
import { QELBusEvent } from '../core/QELBusEvent'
import { QELSharedPref } from '../core/QELSharedPref'
import { QELTheme, THEME_MODULE } from './QELTheme'
import { type QELThemeConfig, QELThemeConfigEnt } from './QELThemeConfig'

const red = { light: '#ff0000', dark: '#880000' }
const fonts = { regular: 'Proxima', bold: 'ProximaBold', italic: 'Proxima' }
const config = (name: string) =>
  QELThemeConfigEnt.toEntity({ colorCodes: { name }, lightTheme: { isDark: false }, darkTheme: { isDark: true } })

const log = vi.spyOn(console, 'info')
beforeEach(() => void log.mockReset().mockImplementation(() => {}))

test('colours and fonts answer before anything is built', async () => {
  expect(QELTheme.color(red)).toBe('#ff0000')
  expect(QELTheme.font({ colorPair: red })).toMatchObject({ color: '#ff0000', fontSize: 14 })
  expect(QELTheme.font()).not.toHaveProperty('fontFamily')
  expect(() => QELTheme.get()).toThrow('You have not initialized QELTheme')
})

test('the stored choice selects the side', async () => {
  const pref = await QELSharedPref.build({}, memoryPreferences())
  for (const [choice, color] of Object.entries({ '': '#ff0000', DARK: '#880000', Dark: '#880000', night: '#ff0000' })) {
    pref.save('QELThemeCurrentTheme', choice)
    expect(QELTheme.color(red)).toBe(color)
  }
})

test('the fonts apply while the theme file is still on its way', async () => {
  const building = QELTheme.build({ json: '{}', fonts })
  const family = (options: Parameters<typeof QELTheme.font>[0]) => {
    const { fontFamily, fontWeight } = QELTheme.font(options)
    return `${fontFamily?.split(',')[0]} ${fontWeight}`
  }
  expect(family({})).toBe('Proxima 400')
  expect(family({ isBold: true })).toBe('Proxima 700')
  expect(family({ isBold: true, fontWeight: 600 })).toBe('Proxima 600')
  expect(family({ fontType: 'bold' })).toBe('ProximaBold 400')
  expect(family({ fontType: 'bold', fontName: 'Own' })).toBe('Own 400')
  expect(QELTheme.font({ colorPair: red, color: '#123456' }).color).toBe('#ff0000')
  await building
})

test("the app's theme file colours the page", async () => {
  const file = readFileSync('public/assets/style/theme.json', 'utf8')
  vi.stubGlobal('fetch', async (path: string) =>
    path === '/assets/style/theme.json' ? new Response(file) : new Response('', { status: 404 }),
  )
  await QELTheme.build({ asset: 'assets/style/theme.json' })
  expect(log.mock.calls).toEqual([])
  expect(document.documentElement.style.getPropertyValue('--text-gray-3')).toBe(JSON.parse(file).colorCodes.textGray3)
  await QELTheme.build({ asset: 'missing.json' })
  expect(log.mock.calls.flat().join()).toContain('status 404')
})

test('a theme is read with both its sides', async () => {
  const pref = await QELSharedPref.build({}, memoryPreferences())
  const theme = await QELTheme.build({ json: JSON.stringify(config('shared')) })
  for (const side of ['light', 'dark']) {
    pref.save('QELThemeCurrentTheme', side)
    expect(theme.theme).toMatchObject({ isDark: side === 'dark', colorCodes: { name: 'shared' } })
  }
})

test('an unreadable theme leaves colours and fonts at work', async () => {
  await QELSharedPref.build({}, memoryPreferences())
  const theme = await QELTheme.build({ json: '[1]', asset: 'not read', fonts })
  expect(() => theme.theme).toThrow('not loaded')
  expect(QELTheme.color(red)).toBe('#ff0000')
  await expect(QELTheme.build({})).rejects.toThrow('Please specify')
})

test('a fetched theme is announced and kept; the next start does not wait for the server', async () => {
  const pref = await QELSharedPref.build({}, memoryPreferences())
  const first = await QELTheme.build({ fetchTheme: async () => succeeded(config('first')) })
  expect(first.theme.colorCodes).toEqual({ name: 'first' })

  let answer = (_: DataResult<QELThemeConfig>) => {}
  const fetchTheme = () => new Promise<DataResult<QELThemeConfig>>((resolve) => (answer = resolve))
  const next = await QELTheme.build({ fetchTheme })
  expect(next.theme.colorCodes).toEqual({ name: 'first' })

  const announced = new Promise((resolve) => QELBusEvent.get(THEME_MODULE).listen({ onBusEventReceived: resolve }))
  answer(succeeded(config('second')))
  expect(await announced).toMatchObject({ code: 'Theme Updated', data: { colorCodes: { name: 'second' } } })
  expect(pref.getObject('QELThemeCache', QELThemeConfigEnt)).toEqual(config('second'))
})

test.each<[how: string, fetchTheme: () => Promise<DataResult<QELThemeConfig>>]>([
  ['is refused', async () => failed('no connection')],
  ['breaks', () => Promise.reject(new Error('no connection'))],
])('a fetch that %s leaves the cached theme', async (_, fetchTheme) => {
  const pref = await QELSharedPref.build({}, memoryPreferences())
  pref.saveObject('QELThemeCache', QELThemeConfigEnt, config('cached'))
  const theme = await QELTheme.build({ fetchTheme, cacheFirst: false })
  expect(theme.theme.colorCodes).toEqual({ name: 'cached' })
  expect(log.mock.calls.flat().join()).toContain('no connection')
})
