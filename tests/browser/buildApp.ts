import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { buildPage } from './buildPage'

/** Builds the app once for all tests of a run, in a folder of its own: several runs may go on at once. */
export default async function buildApp() {
  const outDir = await mkdtemp(join(tmpdir(), 'tulm-'))
  const remove = () => rm(outDir, { recursive: true })
  process.env.APP_FOLDER = outDir
  try {
    await build({ mode: 'dev', logLevel: 'warn', build: { outDir, emptyOutDir: true } })
    // Built by themselves, so that the app is cut into the same files as on the phones.
    const beside = { input: ['controls.html', 'calendar.html'] }
    await build({ mode: 'dev', logLevel: 'warn', build: { outDir, emptyOutDir: false, rolldownOptions: beside } })
    process.env.PHONE_PAGE = await buildPage('tests/browser/phonePage')
  } catch (error) {
    await remove()
    throw error
  }
  return remove
}
