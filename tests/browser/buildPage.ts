import { existsSync } from 'node:fs'
import { mkdtemp, rename, rm } from 'node:fs/promises'
import { join } from 'node:path'
import { build } from 'vite'

/** Builds a page of the tests beside the app, once a run, and answers its path on the server. */
export async function buildPage(root: string): Promise<string> {
  const folder = process.env.APP_FOLDER ?? ''
  const base = `/${root.replaceAll('/', '-')}/`
  if (!existsSync(join(folder, base))) {
    const outDir = await mkdtemp(join(folder, 'page-'))
    await build({
      configFile: false,
      mode: 'dev',
      root,
      base,
      logLevel: 'error',
      worker: { format: 'es' },
      build: { outDir, emptyOutDir: true },
    })
    // Another worker may have been faster.
    await rename(outDir, join(folder, base)).catch(() => rm(outDir, { recursive: true }))
  }
  return `${base}index.html`
}
