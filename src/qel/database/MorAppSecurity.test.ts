import { createHash } from 'node:crypto'
import { beforeEach, expect, test, vi } from 'vitest'
import { decryptFile } from '../core/aesCrypt'
import { secureCloseFile, secureOpenFile } from './MorAppSecurity'

const NAME = 'cars.sqlitedb'

const device = vi.hoisted(() => {
  const files = new Map<string, Uint8Array<ArrayBuffer>>()
  const keys = new Map<string, string>()
  /** How many steps the app still gets to do before it is ended. */
  let stepsLeft = Number.POSITIVE_INFINITY
  const step = () => {
    if (stepsLeft-- <= 0) throw new Error('ended')
  }
  return {
    files,
    keys,
    step,
    endAfter: (steps: number) => {
      stepsLeft = steps
    },
    databaseFiles: {
      read: async (name: string) => {
        step()
        return files.get(name) ?? null
      },
      write: async (name: string, bytes: Uint8Array<ArrayBuffer>) => {
        step()
        files.set(name, bytes)
      },
      remove: async (name: string) => {
        step()
        files.delete(name)
      },
    },
    secureStore: {
      get: async (name: string) => {
        step()
        return keys.get(name) ?? null
      },
      set: async (name: string, text: string) => {
        step()
        keys.set(name, text)
      },
    },
  }
})
vi.mock('../../device/DatabaseFiles', () => ({ databaseFiles: device.databaseFiles }))
vi.mock('../../device/SecureStore', () => ({ secureStore: device.secureStore }))

beforeEach(() => {
  device.files.clear()
  device.keys.clear()
  device.endAfter(Number.POSITIVE_INFINITY)
  // A password is hashed thousands of times, and Node.js hands each hash to another thread, which takes long.
  vi.spyOn(crypto.subtle, 'digest').mockImplementation(async (_, data) => {
    const hash = createHash('sha256').update(data as Uint8Array)
    return new Uint8Array(hash.digest()).buffer
  })
})

const names = () => [...device.files.keys()]
const content = () => device.files.get(NAME)?.[0]

/** One run of the app: it writes the next number into the file. */
async function useFile(number: number, written: (number: number) => void) {
  await secureOpenFile(NAME)
  device.step()
  device.files.set(NAME, Uint8Array.of(number))
  written(number)
  await secureCloseFile(NAME)
}

test('nothing is lost, whichever step the app is ended after', async () => {
  let last: number | undefined
  let ended = true
  for (let steps = 0; ended; steps++) {
    device.endAfter(steps)
    ended = await useFile(steps, (number) => {
      last = number
    }).then(
      () => false,
      () => true,
    )
    device.endAfter(Number.POSITIVE_INFINITY)

    // Another run ends at the same place, before anybody has put things in order.
    device.endAfter(steps)
    await secureOpenFile(NAME).catch(() => {})
    device.endAfter(Number.POSITIVE_INFINITY)

    await secureOpenFile(NAME)
    expect(content(), `after ${steps} steps`).toBe(last)
    await secureCloseFile(NAME)
    expect(names(), `after ${steps} steps`).toEqual(last === undefined ? [] : [`${NAME}.aes`])
  }
  expect(last).toBeGreaterThan(8)
})

test('of two copies the plain one is taken', async () => {
  device.files.set(NAME, Uint8Array.of(7))
  await secureCloseFile(NAME)
  device.files.set(NAME, Uint8Array.of(8))
  await secureOpenFile(NAME)
  expect([...device.files]).toEqual([[NAME, Uint8Array.of(8)]])
})

test('the key of an installation is its own, and opens the encrypted copy', async () => {
  const plain = crypto.getRandomValues(new Uint8Array(4096))
  const made = new Set<string>()
  for (let installation = 0; installation < 5; installation++) {
    device.files.clear()
    device.keys.clear()
    await secureOpenFile(NAME)
    expect(device.keys.size).toBe(0)

    device.files.set(NAME, plain)
    await secureCloseFile(NAME)
    const key = device.keys.get('caiqqadxq') ?? ''
    expect(key).toMatch(/^[A-Za-z0-9]{32}$/)
    made.add(key)
    expect(await decryptFile(device.files.get(`${NAME}.aes`) ?? new Uint8Array(), key)).toEqual(plain)
  }
  expect(made.size).toBe(5)
})

test.each([
  ['whose key was lost', () => device.keys.clear()],
  ['that is damaged', () => device.files.set(`${NAME}.aes`, Uint8Array.of(1, 2, 3))],
])('a file %s is kept aside, and a new one begun', async (_, spoil) => {
  device.files.set(NAME, Uint8Array.of(7))
  await secureCloseFile(NAME)
  spoil()
  const spoilt = device.files.get(`${NAME}.aes`)

  await secureOpenFile(NAME)
  const [kept = '', ...others] = names()
  expect(others).toEqual([])
  expect(kept).toMatch(/^cars\.sqlitedb\.\d+\.aes$/)
  expect(device.files.get(kept)).toEqual(spoilt)

  device.files.set(NAME, Uint8Array.of(8))
  await secureCloseFile(NAME)
  await secureOpenFile(NAME)
  expect(content()).toBe(8)
  expect(names()).toContain(kept)
})

test('a file that cannot be read for now stays as it is', async () => {
  device.files.set(NAME, Uint8Array.of(7))
  await secureCloseFile(NAME)
  const before = new Map(device.files)
  vi.spyOn(device.secureStore, 'get').mockRejectedValueOnce(new Error('locked'))
  await expect(secureOpenFile(NAME)).rejects.toThrow('locked')
  expect(device.files).toEqual(before)
})
