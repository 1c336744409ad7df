import { expect, test, vi } from 'vitest'
import { openSQLite } from '../../device/SQLite'
import { type DfDbEntity, DfDbRepository } from './DfDbRepository'

const steps = vi.hoisted(() => [] as string[])
vi.mock('./MorAppSecurity', () => ({
  secureOpenFile: async (name: string) => steps.push(`decrypt ${name}`),
  secureCloseFile: async (name: string) => steps.push(`encrypt ${name}`),
}))
vi.mock('../../device/SQLite', async (importActual) => {
  const actual = await importActual<typeof import('../../device/SQLite')>()
  return {
    openSQLite: async (name: string) => {
      steps.push('open')
      const file = await actual.openSQLite(name)
      return { ...file, close: async () => steps.push('close') }
    },
  }
})

const cars: DfDbEntity = { tableName: 'Car', fields: [{ name: 'Id', type: 'INTEGER' }] }
const start = (dbName: string, entities: DfDbEntity[] = []) =>
  new DfDbRepository({ dbName, dataEncrypt: true, entities }).startInit()

test('the file is decrypted only while it is open, also when its tables cannot be made', async () => {
  const course = ['decrypt cars.sqlitedb', 'open', 'close', 'encrypt cars.sqlitedb']
  await start('cars')
  expect(steps.splice(0)).toEqual(course)

  const broken = start('cars', [{ tableName: 'no name', fields: [] }])
  await expect(broken).rejects.toMatchObject({ code: 7102, message: 'Fail to update db structure.' })
  expect(steps.splice(0)).toEqual(course)
})

test('tables are made, and get the columns that they lack', async () => {
  await start('tables', [cars])
  const file = await openSQLite('tables.sqlitedb')
  await file.run('INSERT INTO Car VALUES (1)')
  const grown: DfDbEntity = { ...cars, fields: [...cars.fields, { name: 'price', type: 'REAL' }] }
  await start('tables', [grown])
  await start('tables', [grown])
  expect(await file.query('SELECT id, price FROM Car')).toEqual([[1, null]])
  expect(await file.query('PRAGMA user_version')).toEqual([[1]])
})
