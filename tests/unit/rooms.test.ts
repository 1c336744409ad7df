import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'

let folder: string

beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'tulm-rooms-'))
  write(
    'biome.json',
    JSON.stringify({ plugins: [resolve('scripts/lint/rooms.js')], linter: { rules: { preset: 'none' } } }),
  )
})

afterAll(() => rmSync(folder, { recursive: true }))

test.each([
  ['src/device/Files.ts', `import { log } from '../qel/core/logQEL'`],
  ['src/qel/core/logQEL.ts', `import { LeadService } from '../../api/LeadService'`],
  ['src/contacts/leads/detail/LeadDetail.tsx', `import '../../../bookings/BookingPanel'`],
  ['src/dashboards/Dashboard.tsx', `export { badge } from '../notifications/badge'`],
  ['src/sync/SyncBloc.ts', `const open = () => import('../session/SessionBloc')`],
  ['src/shell/Home.tsx', `import { routes } from '../routes'`],
  ['src/shell/Home.tsx', `import { open } from '../cellar/open'`],
])('%s must not have: %s', (file, line) => {
  expect(isRefused(file, line)).toBe(true)
})

test.each([
  ['src/qel/core/logQEL.ts', `import type { LeadService } from '../../api/LeadService'`],
  ['src/contacts/leads/detail/LeadDetail.tsx', `import { PriceRow } from '../../../vehicles/PriceRow'`],
  ['src/contacts/leads/detail/LeadDetail.tsx', `import { LeadBean } from '../LeadBean'`],
  ['src/shell/Home.tsx', `import { observer } from 'mobx-react-lite'`],
  ['src/main.tsx', `import { routes } from './routes'`],
])('%s may have: %s', (file, line) => {
  expect(isRefused(file, line)).toBe(false)
})

function isRefused(file: string, line: string): boolean {
  write(file, line)
  try {
    execFileSync(resolve('node_modules/.bin/biome'), ['lint', file], { cwd: folder, stdio: 'pipe' })
    return false
  } catch (error) {
    const { stderr } = error as { stderr: Buffer }
    expect(stderr.toString()).toMatch(/must not use|is no room/)
    return true
  }
}

function write(path: string, text: string) {
  mkdirSync(dirname(join(folder, path)), { recursive: true })
  writeFileSync(join(folder, path), text)
}
