import { beforeEach, describe, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { wait } from '../core/QELCodeUtil'
import { QELSharedPref } from '../core/QELSharedPref'
import { QELLog } from './QELLog'
import { QELLogContentEnt, toLogMap } from './QELLogContent'
import type { QELLogReporter } from './QELLogReporter'

vi.mock('../../device/DeviceInformation', () => ({
  getDeviceInfo: async () => ({ model: 'SM-S921B', platform: 'Android', version: '34', uuid: '1' }),
}))

let reported: string[]
const reporter: QELLogReporter = { report: (name) => void reported.push(name) }
const failing: QELLogReporter = { report: () => Promise.reject(new Error('The service is gone')) }

const makeLog = (to: QELLogReporter) =>
  new QELLog({ reporter: to, app: () => ({ versionName: '2.5.1', appId: 'tulm' }), userId: () => 'u1' })

beforeEach(async () => {
  reported = []
  await QELSharedPref.build({}, memoryPreferences())
})

test('tells what happened, on what and to whom', async () => {
  const report = vi.fn()
  await makeLog({ report }).save(new TypeError('No price\nfor this car'))
  const [name, properties] = report.mock.lastCall ?? []
  expect(name).toBe('No price')
  expect(properties).toMatchObject({
    id: 'u1:SM-S921B:2.5.1',
    action: '9999',
    error: '1004',
    logLevel: '3',
    osVersion: '34',
    'SubModule#01': 'for this car',
    'Desc#00': 'TypeError: No price',
    'Desc#02': expect.stringContaining('QELLog.test.ts'),
  })
})

test.each([
  ['an identity number', 'No customer 900101-14-5678', 'No customer …'],
  ['a session key', 'Invalid header: 3f9a0c77b1de4f0a9c2f6d1e5b8a7c60', 'Invalid header: …'],
  ['nothing', undefined, 'Exception v2.5.1 - SM-S921B'],
])('an error that quotes %s is reported without it', async (_, text, name) => {
  const report = vi.fn()
  await makeLog({ report }).save(text && new Error(text))
  expect(report.mock.lastCall?.[0]).toBe(name)
  if (text) expect(JSON.stringify(report.mock.lastCall)).not.toContain(text)
})

test('an answer that cannot be decoded is not quoted', async () => {
  const report = vi.fn()
  try {
    JSON.parse('Tan Wei Ling, 12 Jalan Ampang')
  } catch (error) {
    await makeLog({ report }).save(error)
  }
  expect(report).toHaveBeenCalledOnce()
  expect(JSON.stringify(report.mock.lastCall)).not.toContain('Tan')
})

test('what could not be handed over is at the next start, once', async () => {
  const first = makeLog(failing)
  await first.reportWaiting()
  await first.save(new Error('one'))
  await first.save(new Error('two'))

  await makeLog(failing).reportWaiting()
  await makeLog(reporter).reportWaiting()
  expect(reported).toEqual(['one', 'two'])
  await makeLog(reporter).reportWaiting()
  expect(reported).toHaveLength(2)
})

test('an error that the reporter itself brings about does not go round for ever', async () => {
  const own = new Error('The reporter is broken')
  const log = makeLog({
    report(name) {
      reported.push(name)
      setTimeout(() => log.save(own))
    },
  })
  await log.save(new Error('one'))
  const once = ['one', ...Array(5).fill('The reporter is broken')]
  await vi.waitFor(() => expect(reported).toEqual(once))
  await wait(100)
  expect(reported).toEqual(once)
})

describe('the properties of an event', () => {
  const lines = (count: number) => Array.from({ length: count }, (_, index) => `line ${index}`).join('\n')

  test.each([
    { about: 'no text', description: null, keys: [] },
    { about: 'an empty text', description: '', keys: ['Desc#00'] },
    { about: 'a short text', description: lines(2), keys: ['Desc#00', 'Desc#01'] },
    { about: 'a long text', description: lines(10), keys: [0, 1, 2, 3, 4, 5, 6].map((index) => `Desc#0${index}`) },
  ])('hold $about by its first lines', ({ description, keys }) => {
    const properties = toLogMap(QELLogContentEnt.newInstance({ description }))
    expect(Object.keys(properties).filter((key) => key.includes('#'))).toEqual(keys)
  })

  test('name no user where nobody is signed in', () => {
    const log = QELLogContentEnt.newInstance({ hardwareModel: 'm', appVersion: '2.0' })
    expect(toLogMap(log).id).toBe('m:2.0')
  })
})
