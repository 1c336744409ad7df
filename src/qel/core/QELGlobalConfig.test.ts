import { beforeEach, expect, test, vi } from 'vitest'
import { appConfig, BuildType, configField, configFlag, getString, loadConfigs } from './QELGlobalConfig'

let files: Record<string, string>

beforeEach(() => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  files = {
    'strings.json': '{"discount":"100%% yours","empty":""}',
    'prod_config.json': '{"versionCode":251,"name":"TULM+","baseURLPhp":"https://php.example","dataEncrypt":true}',
    'oth_config.json': '{}',
  }
  vi.stubGlobal('fetch', async (path: string) => {
    const file = files[path.replace('/assets/build/', '')]
    return new Response(file ?? 'not found', { status: file === undefined ? 404 : 200 })
  })
})

test('is refused before it was loaded', () => {
  expect(() => configField('baseURLPhp')).toThrow('has not been initialized')
})

test('gives the texts of the build type and the shared texts', async () => {
  await loadConfigs(BuildType.PROD)
  expect(appConfig()).toMatchObject({ versionCode: 251, name: 'TULM+', baseURL: null })
  expect(configField('baseURLPhp')).toBe('https://php.example')
  expect(configField('baseURLJava')).toBeNull()
  expect(() => configField('versionCode')).toThrow('versionCode is not a text')
  expect([configFlag('dataEncrypt'), configFlag('other')]).toEqual([true, null])
  expect(() => configFlag('name')).toThrow('name is neither true nor false')
  expect([getString('discount'), getString('empty'), getString('other')]).toEqual(['100% yours', null, null])

  await loadConfigs(BuildType.OTH1)
  expect(configField('baseURLPhp')).toBeNull()
})

test.each([
  ['missing', undefined],
  ['empty', ''],
  ['a list', '[]'],
  ['broken', '{"headerApiKey":"k3y" "x"}'],
  ['a web page', 'k3y<html>'],
])('a file that is %s stops the start, without showing its content', async (_, text) => {
  if (text === undefined) delete files['prod_config.json']
  else files['prod_config.json'] = text
  const error = await loadConfigs(BuildType.PROD).catch((reason: Error) => reason.message)
  expect(error).toContain('No config file specified for prod_config.json with error : ')
  expect(error).not.toContain('k3y')
})
