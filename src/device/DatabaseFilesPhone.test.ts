import { beforeEach, expect, test, vi } from 'vitest'
import { read, remove, write } from './DatabaseFilesPhone'

const phone = vi.hoisted(() => {
  const files = new Map<string, string>()
  return {
    files,
    Filesystem: {
      readdir: async ({ path }: { path: string }) => {
        const names = [...files.keys()].filter((file) => file.startsWith(`${path}/`))
        return { files: names.map((name) => ({ name: name.slice(path.length + 1) })) }
      },
      readFile: async ({ path }: { path: string }) => ({ data: files.get(path) }),
      writeFile: async ({ path, data }: { path: string; data: string }) => void files.set(path, data),
      rename: async ({ from, to }: { from: string; to: string }) => {
        files.set(to, files.get(from) ?? '')
        files.delete(from)
      },
      deleteFile: async ({ path }: { path: string }) => void files.delete(path),
    },
  }
})
vi.mock('@capacitor/filesystem', () => ({ Filesystem: phone.Filesystem, Directory: { Library: 'LIBRARY' } }))

beforeEach(() => phone.files.clear())

test('a database is found where the database plugin keeps it, and its copy beside it', async () => {
  phone.files.set('../databases/cars.sqlitedbSQLite.db', 'AQI=')
  expect(await read('cars.sqlitedb')).toEqual(Uint8Array.of(1, 2))

  await write('cars.sqlitedb.aes', Uint8Array.of(3))
  await remove('cars.sqlitedb')
  expect([...phone.files]).toEqual([['../databases/cars.sqlitedb.aes', 'Aw==']])
})

test("the app's own database is found without its ending, and goes with its journal", async () => {
  for (const ending of ['.db', '.db-journal']) phone.files.set(`../databases/davavorSQLite${ending}`, 'AQI=')
  expect(await read('davavor.db')).toEqual(Uint8Array.of(1, 2))
  await remove('davavor.db')
  expect(phone.files.size).toBe(0)
})

test('a file of which only a part was written is not there', async () => {
  vi.spyOn(phone.Filesystem, 'writeFile').mockImplementationOnce(async ({ path }) => {
    phone.files.set(path, 'AQ==')
    throw new Error('ended')
  })
  await expect(write('cars.sqlitedb', Uint8Array.of(1, 2))).rejects.toThrow('ended')
  expect(await read('cars.sqlitedb')).toBeNull()

  await write('cars.sqlitedb', Uint8Array.of(1, 2))
  expect(await read('cars.sqlitedb')).toEqual(Uint8Array.of(1, 2))
  expect(phone.files.size).toBe(1)
})
