import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'

/** Builds the app once for all tests of a run, in a folder of its own: several runs may go on at once. */
export default async function buildApp() {
  const outDir = await mkdtemp(join(tmpdir(), 'tulm-'))
  process.env.APP_FOLDER = outDir
  await build({ mode: 'dev', logLevel: 'warn', build: { outDir, emptyOutDir: true, reportCompressedSize: false } })
  return () => rm(outDir, { recursive: true })
}
