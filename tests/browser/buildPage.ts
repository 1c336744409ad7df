import { mkdtemp } from 'node:fs/promises'
import { basename, join } from 'node:path'
import { build } from 'vite'

/** Builds a page of the tests beside the app, and answers its path on the server. */
export async function buildPage(root: string): Promise<string> {
  const outDir = await mkdtemp(join(process.env.APP_FOLDER ?? '', 'page-'))
  const base = `/${basename(outDir)}/`
  await build({
    configFile: false,
    mode: 'dev',
    root,
    base,
    logLevel: 'warn',
    worker: { format: 'es' },
    build: { outDir, emptyOutDir: true },
  })
  return `${base}index.html`
}
