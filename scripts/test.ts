import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

interface Count {
  passed: number
  failed: number
}

const reports = mkdtempSync(join(tmpdir(), 'tulm-reports-'))
const unitReport = join(reports, 'unit.json')
const browserReport = join(reports, 'browser.json')

const counts = [
  check('Types', 'tsc'),
  check('Format and lint', 'biome check --error-on-warnings'),
  tests('Unit tests', `vitest run --reporter=default --reporter=json --outputFile="${unitReport}"`, () => {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(unitReport, 'utf8'))
    return { passed: numPassedTests, failed: numFailedTests }
  }),
  tests('Browser tests', 'playwright test --project=browser --project=phone --add-reporter=json', () => {
    const { expected, flaky, unexpected } = JSON.parse(readFileSync(browserReport, 'utf8')).stats
    return { passed: expected + flaky, failed: unexpected }
  }),
]
rmSync(reports, { recursive: true })

const passed = counts.reduce((sum, count) => sum + count.passed, 0)
const failed = counts.reduce((sum, count) => sum + count.failed, 0)
console.log(`\n${passed} passed, ${failed} failed`)
process.exitCode = failed > 0 ? 1 : 0

function check(title: string, command: string): Count {
  return { passed: 0, failed: run(title, command) ? 0 : 1 }
}

/** A run that breaks off, or that finds no tests, is a failure too. */
function tests(title: string, command: string, readReport: () => Count): Count {
  const succeeded = run(title, command)
  try {
    const { passed, failed } = readReport()
    const isSound = failed > 0 || (succeeded && passed > 0)
    return { passed, failed: isSound ? failed : 1 }
  } catch {
    return { passed: 0, failed: 1 }
  }
}

function run(title: string, command: string): boolean {
  console.log(`\n── ${title}`)
  const env = { ...process.env, PLAYWRIGHT_JSON_OUTPUT_FILE: browserReport }
  return spawnSync(command, { shell: true, stdio: 'inherit', env }).status === 0
}
