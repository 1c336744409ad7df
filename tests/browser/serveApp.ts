import { preview } from 'vite'

/** Serves the built app with a development server of its own, which has the sample data. */
export async function serveApp() {
  const vite = await preview({
    mode: 'dev',
    logLevel: 'warn',
    build: { outDir: process.env.APP_FOLDER },
    preview: { host: '127.0.0.1', port: 0 },
  })
  return { address: vite.resolvedUrls?.local[0] ?? '', close: () => vite.close() }
}
