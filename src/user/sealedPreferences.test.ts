import { beforeEach, expect, test, vi } from 'vitest'
import { memoryPreferences } from '../device/memoryPreferences'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { readSealed, saveSealed, sealPlain } from './sealedPreferences'

const keys = vi.hoisted(() => new Map<string, string>())
vi.mock('../device/SecureStore', () => ({
  secureStore: {
    get: async (name: string) => keys.get(name) ?? null,
    set: async (...entry: [string, string]) => void keys.set(...entry),
  },
}))

let texts: Map<string, string>
beforeEach(async () => {
  keys.clear()
  texts = new Map([['plain', '"900101145678"']])
  await QELSharedPref.build({}, memoryPreferences(texts))
})

const stored = () => [...texts.values()].join()

test('what an earlier version kept in clear is sealed as soon as there is a key, and never takes the place of a newer text', async () => {
  await sealPlain('plain', 'sealed')
  expect(stored()).toContain('900101145678') // the key is made by a sign-in

  await saveSealed('other', 'text')
  await sealPlain('plain', 'sealed')
  expect(stored()).not.toContain('900101145678')
  expect(await readSealed('sealed')).toBe('900101145678')

  await QELSharedPref.get().save('plain', 'older')
  await sealPlain('plain', 'sealed')
  expect([await readSealed('sealed'), texts.has('plain')]).toEqual(['900101145678', false])
})

test('a key that cannot be read for a while costs nothing', async () => {
  await saveSealed('sealed', 'text')
  const kept = [...keys]
  keys.clear() // as an iPhone has it that was never unlocked since its start
  expect(await readSealed('sealed')).toBeNull()
  await sealPlain('plain', 'other')
  for (const entry of kept) keys.set(...entry)
  expect(await readSealed('sealed')).toBe('text')
})
