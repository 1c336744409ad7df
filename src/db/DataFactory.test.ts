import { beforeEach, expect, test, vi } from 'vitest'
import { BuildType, loadConfigs } from '../qel/core/QELGlobalConfig'
import { getManipulator } from './DataFactory'

const opened = vi.hoisted(() => [] as string[])
vi.mock('../device/SQLite', async (importActual) => {
  const { openSQLite } = await importActual<typeof import('../device/SQLite')>()
  return {
    openSQLite: (name: string) => {
      opened.push(name)
      return openSQLite(name)
    },
  }
})

let config = {}
beforeEach(() => vi.stubGlobal('fetch', async () => new Response(JSON.stringify(config))))

test('a repository that could not start does so when it is asked for again, and then only once', async () => {
  config = { dbName: 'tulm' }
  await loadConfigs(BuildType.PROD)
  expect(await getManipulator()).toMatchObject({ success: false, code: '7100', message: 'Fail to open db.' })
  config = { dbName: 'tulm', dataEncrypt: 'yes' }
  await loadConfigs(BuildType.PROD)
  expect(await getManipulator()).toMatchObject({ success: false })
  expect(opened).toEqual([])

  config = { dbName: 'tulm', dataEncrypt: false }
  await loadConfigs(BuildType.PROD)
  const [first, second] = await Promise.all([getManipulator(), getManipulator()])
  expect(first.success).toBe(true)
  expect(second.data).toBe(first.data)
  await getManipulator()
  expect(opened).toEqual(['tulm.sqlitedb'])
})
