// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest'
import { sendHttp } from './HttpClient'

const native = vi.hoisted(() => ({ request: vi.fn() }))
const platform = vi.hoisted(() => ({ onPhone: true, platformName: 'android' }))
vi.mock('./platform', () => platform)
vi.mock('@capacitor/core', () => ({ CapacitorHttp: native }))
afterEach(() => vi.useRealTimers())

const request = { method: 'POST', url: '/api/save', headers: { 'Content-Type': 'application/json' } } as const

test.each([
  ['a decoded object', { name: '陈', list: [1] }, { text: '', json: { name: '陈', list: [1] } }],
  ['a decoded null', null, { text: '', json: null }],
  ['JSON under another name', '{"name":"陈"}', { text: '{"name":"陈"}', json: { name: '陈' } }],
  ['a text', '<h1>Hi</h1>', { text: '<h1>Hi</h1>' }],
  ['nothing', undefined, { text: '' }],
])('the native client hands back %s', async (_, data, answer) => {
  native.request.mockResolvedValue({ status: 201, headers: {}, data })
  expect(await sendHttp({ ...request, body: '{}' })).toEqual({ status: 201, ...answer })
})

test('the native client hands back a file as base64, and what came in its place as it is', async () => {
  const wanted = { ...request, method: 'GET', wantsFile: true } as const
  native.request.mockResolvedValue({ status: 200, headers: { 'content-type': 'image/png' }, data: 'iVBO\nRw==\n' })
  expect((await sendHttp(wanted)).file).toEqual(Uint8Array.of(0x89, 0x50, 0x4e, 0x47))
  expect(native.request).toHaveBeenLastCalledWith(expect.objectContaining({ responseType: 'arraybuffer' }))

  native.request.mockResolvedValue({ status: 206, headers: { 'content-type': 'image/png' }, data: 'iQ==' })
  expect((await sendHttp(wanted)).file).toEqual(Uint8Array.of(0x89))

  native.request.mockResolvedValue({ status: 200, headers: {}, data: { success: false } })
  expect(await sendHttp(wanted)).toEqual({ status: 200, text: '', json: { success: false } })
  native.request.mockResolvedValue({ status: 404, headers: {}, data: 'Not here' })
  expect(await sendHttp(wanted)).toEqual({ status: 404, text: 'Not here' })
})

test.each([
  ['ios', 'content-type', 'Data tidak dapat dibaca.', ''],
  ['android', 'Content-Type', '<b>Fatal error</b>', '<b>Fatal error</b>'],
])(
  'on %s, what is called JSON and is none is neither a file nor words of the phone',
  async (name, header, data, text) => {
    platform.platformName = name
    for (const wantsFile of [false, true]) {
      native.request.mockResolvedValue({ status: 200, headers: { [header]: 'application/json; charset=utf-8' }, data })
      expect(await sendHttp({ ...request, wantsFile })).toEqual({ status: 200, text })
    }
  },
)

test('a form goes to the native client part by part', async () => {
  native.request.mockResolvedValue({ status: 200, headers: {}, data: '' })
  const form = new FormData()
  form.append('bookingId', '7')
  form.append('photo', new Blob(['陈'], { type: 'image/png' }), 'my "陈".png')
  await sendHttp({ ...request, body: form })
  expect(native.request).toHaveBeenLastCalledWith(
    expect.objectContaining({
      url: 'http://localhost:3000/api/save',
      headers: { 'Content-Type': 'multipart/form-data', 'Cache-Control': 'no-cache' },
      dataType: 'formData',
      data: [
        { type: 'string', key: 'bookingId', value: '7' },
        { type: 'base64File', key: 'photo', value: '6ZmI', fileName: 'my ___.png', contentType: 'image/png' },
      ],
    }),
  )
})

test.each([
  ['fails at once', 10, 'The connection to the server failed'],
  ['hears nothing', 1000, 'The server did not answer in time'],
  ['never ends', Number.POSITIVE_INFINITY, 'The server did not answer in time'],
])('a native request that %s is told in clear words', async (_, after, message) => {
  vi.useFakeTimers()
  native.request.mockReturnValue(
    new Promise((_, reject) => {
      if (Number.isFinite(after)) setTimeout(() => reject(new Error('Permintaan gagal')), after)
    }),
  )
  const failing = expect(sendHttp({ ...request, silenceLimit: 1000 })).rejects.toThrow(message)
  await vi.advanceTimersByTimeAsync(10_000)
  await failing
})
