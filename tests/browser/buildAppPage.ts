import { cp } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { buildPage } from './buildPage'

const CONFIGS = 'assets/build'

/** Like `buildPage`, for a page that calls the server as the app does. */
export async function buildAppPage(root: string): Promise<string> {
  const path = await buildPage(root)
  await cp(join('public', CONFIGS), join(process.env.APP_FOLDER ?? '', dirname(path), CONFIGS), { recursive: true })
  return path
}
