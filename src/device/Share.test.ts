import { beforeEach, expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => ({ onPhone: false, share: vi.fn() }))
vi.mock('./platform', () => phone)
vi.mock('@capacitor/share', () => ({ Share: phone }))

const clipboard = { writeText: vi.fn() }
beforeEach(() => vi.clearAllMocks())

const errorOf = (message: string, name = 'Error') => Object.assign(new Error(message), { name })
const refused = (error: Error) => () => Promise.reject(error)

test.each([
  ['a phone', true, async () => ({}), 'DONE'],
  ['a phone whose user thinks better of it', true, refused(errorOf('Share canceled')), 'DONE'],
  ['a phone that shares already', true, refused(errorOf("Can't share while sharing is in progress")), 'FAILED'],
  ['a browser', false, async () => undefined, 'DONE'],
  ['a browser whose user thinks better of it', false, refused(errorOf('', 'AbortError')), 'DONE'],
  ['a browser that may not', false, refused(errorOf('', 'NotAllowedError')), 'FAILED'],
])('%s shares a text', async (_, onPhone, share, outcome) => {
  phone.onPhone = onPhone
  phone.share.mockImplementation(share)
  vi.stubGlobal('navigator', { share: phone.share, clipboard })
  const { shareText } = await import('./Share')
  expect(await shareText('https://x.my/a')).toBe(outcome)
  expect(phone.share).toHaveBeenCalledWith({ text: 'https://x.my/a' })
  expect(clipboard.writeText).not.toHaveBeenCalled()
})

test('a browser that cannot share copies the text', async () => {
  phone.onPhone = false
  vi.stubGlobal('navigator', { clipboard })
  const { shareText } = await import('./Share')
  expect(await shareText('https://x.my/a')).toBe('COPIED')
  expect(clipboard.writeText).toHaveBeenCalledWith('https://x.my/a')
})
