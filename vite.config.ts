import { readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import react from '@vitejs/plugin-react'
import { type Plugin, type PreviewServer, runnerImport, type ViteDevServer } from 'vite'
import { defineConfig } from 'vitest/config'
import { colorProperty } from './src/qel/theme/colorProperty.ts'

// The mode names the configuration that the app reads: "dev" stands for public/assets/build/dev_config.json.
// What only developers see is behind `import.meta.env.MODE === 'dev'` and is left out of every other build.
export default defineConfig({
  plugins: [react(), scoreCardPages(), themeColors(), devServer(), ownConfigOnly()],
  build: {
    // The oldest phones that the native projects let in. `lib` in tsconfig.json keeps to what they have.
    target: ['chrome107', 'safari15.5'],
    // The PDF library, which is loaded with the first document.
    chunkSizeWarningLimit: 600,
  },
  worker: { format: 'es' },
  // Its worker and its .wasm file find each other by their place in the package.
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  test: {
    setupFiles: 'tests/unit/patience.ts',
    // That of the app's users.
    env: { TZ: 'Asia/Kuala_Lumpur' },
    include: ['src/**/*.test.{ts,tsx}', 'server/**/*.test.ts', 'tests/{unit,native}/**/*.test.{ts,tsx}'],
    // The thousands of lines that the code logs would hide why a test fails. `--silent=false` shows them.
    silent: true,
    // Only a test that hangs takes so long, also on a machine that is busy with other things.
    testTimeout: 300_000,
    hookTimeout: 300_000,
  },
})

/** Builds the pages that the app shows in frames beside its own, unless a build names the pages that it is for. */
function scoreCardPages(): Plugin {
  const pages = ['index_overall.html', 'index_models.html'].map((page) => `assets/scorecard/www/${page}`)
  return {
    name: 'score-card-pages',
    apply: 'build',
    config: ({ build }) =>
      build?.rolldownOptions?.input ? null : { build: { rolldownOptions: { input: ['index.html', ...pages] } } },
  }
}

/** Brings the theme's colours into the page itself, so that its first draw has them. */
function themeColors(): Plugin {
  const theme = join(import.meta.dirname, 'public/assets/style/theme.json')
  return {
    name: 'theme-colors',
    transformIndexHtml: () => {
      const colors = Object.entries(JSON.parse(readFileSync(theme, 'utf8')).colorCodes)
      const properties = colors.map(([name, color]) => `${colorProperty(name)}:${color}`)
      return [{ tag: 'style', children: `:root{${properties.join(';')}}`, injectTo: 'head' }]
    },
    configureServer: ({ watcher, ws }) => {
      watcher.on('change', (file) => file === theme && ws.send({ type: 'full-reload' }))
    },
  }
}

/** Answers the app's requests on the page's own origin. */
function devServer(): Plugin {
  const mount = async ({ middlewares }: ViteDevServer | PreviewServer) => {
    const { module } = await runnerImport<typeof import('./server/DevServer')>('./server/DevServer.ts')
    middlewares.use(module.createDevServer())
  }
  return {
    name: 'dev-server',
    configureServer: async (vite) => {
      await mount(vite)
      const folder = join(vite.config.root, 'server')
      vite.watcher.on('change', (file) => file.startsWith(folder) && vite.restart())
    },
    configurePreviewServer: mount,
  }
}

/** Leaves the configurations of the other modes out of the build. */
function ownConfigOnly(): Plugin {
  let own = ''
  return {
    name: 'own-config-only',
    apply: 'build',
    configResolved: ({ mode }) => {
      own = `${mode}_config.json`
    },
    writeBundle: ({ dir = 'dist' }) => {
      const folder = join(dir, 'assets/build')
      const others = readdirSync(folder).filter((name) => name.endsWith('_config.json') && name !== own)
      for (const name of others) rmSync(join(folder, name))
    },
  }
}
