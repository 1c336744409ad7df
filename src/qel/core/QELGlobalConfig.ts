import { isObject } from './isObject'
import { errorText, logQEL, throwQEL } from './logQEL'
import { INTEGER, type RecordOf, record, STRING } from './QELEnt'
import { printQEL } from './QELPrintFormat'

const TAG = 'QELGlobalConfig'
const FOLDER = `${import.meta.env.BASE_URL}assets/build/`

/** For whom the app is built. Each has its own file of addresses and keys. */
export const BuildType = {
  DEV: { value: 'DEV', configFile: 'dev_config' },
  UAT: { value: 'UAT', configFile: 'uat_config' },
  BETA: { value: 'BETA', configFile: 'beta_config' },
  PRE_PROD: { value: 'PRE_PROD', configFile: 'pre_prod_config' },
  PROD: { value: 'PROD', configFile: 'prod_config' },
  OTH1: { value: 'OTH1', configFile: 'oth_config' },
  OTH2: { value: 'OTH2', configFile: 'oth2_config' },
  OTH3: { value: 'OTH3', configFile: 'oth3_config' },
  OTH4: { value: 'OTH4', configFile: 'oth4_config' },
  OTH5: { value: 'OTH5', configFile: 'oth5_config' },
} as const
export type BuildType = (typeof BuildType)[keyof typeof BuildType]

export const QELAppConfigEnt = record('QELAppConfig', {
  appId: STRING,
  versionCode: INTEGER,
  versionName: STRING,
  releaseVersion: STRING,
  name: STRING,
  oneSignalAppId: STRING,
  baseURL: STRING,
})
export interface QELAppConfig extends RecordOf<typeof QELAppConfigEnt> {}

const configs = new Map<string, Record<string, unknown>>()
const STRINGS = 'QELAppStringConfigs'
let buildModule: string | null = null

async function load(module: string, fileName: string): Promise<void> {
  const name = fileName.endsWith('.json') ? fileName : `${fileName}.json`
  logQEL(TAG, `Loading configs from file : ${name}`)
  try {
    const answer = await fetch(FOLDER + name)
    const text = answer.ok ? await answer.text() : ''
    if (!text) throw new Error(`Config file is empty for ${FOLDER}${name}`)
    const config = JSON.parse(text)
    if (!isObject(config)) throw new Error('not a JSON object')
    configs.set(module, config)
  } catch (error) {
    throwQEL(TAG, `No config file specified for ${name} with error : ${errorText(error)}`)
  }
}

/** Reads the shared texts and the build type's file. The app cannot start without them. */
export async function loadConfigs(buildType: BuildType): Promise<void> {
  await Promise.all([load(STRINGS, 'strings.json'), load(buildType.value, buildType.configFile)])
  buildModule = buildType.value
}

function get(module: string | null): Record<string, unknown> {
  const config = configs.get(module ?? '')
  return config ?? throwQEL(TAG, `Instance has not been initialized with builder for module ${module}`)
}

/** The facts about the app that its build type's file holds. */
export function appConfig(): QELAppConfig {
  return QELAppConfigEnt.toEntity(get(buildModule))
}

/** Any other text of the build type's file, null when it has none. */
export function configField(key: string): string | null {
  const value = get(buildModule)[key] ?? null
  return value === null || typeof value === 'string' ? value : throwQEL(TAG, `${key} is not a text`)
}

/** Whether something of the build type's file is on, null when it does not say. */
export function configFlag(key: string): boolean | null {
  const value = get(buildModule)[key] ?? null
  return value === null || typeof value === 'boolean' ? value : throwQEL(TAG, `${key} is neither true nor false`)
}

/** A shared text. A doubled percent sign in the file stands for one. */
export function getString(key: string): string | null {
  const text = get(STRINGS)[key]
  return typeof text === 'string' && text ? printQEL(text) : null
}
