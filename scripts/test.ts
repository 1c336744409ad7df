import { spawn, spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

interface Count {
  passed: number
  failed: number
}

interface Running {
  /** Prints what it has printed so far, and from then on all at once. */
  show: () => void
  succeeded: Promise<boolean>
}

const reports = mkdtempSync(join(tmpdir(), 'tulm-reports-'))
const unitReport = join(reports, 'unit.json')
const browserReport = join(reports, 'browser.json')

const counts = [check('Types', 'tsc'), check('Format and lint', 'biome check --error-on-warnings')]
// The browser tests leave cores idle that the unit tests can use.
const units = start(`vitest run --reporter=default --reporter=json --outputFile="${unitReport}"`)
const browser = start('playwright test --project=browser --project=phone --add-reporter=json')
counts.push(
  await tests('Unit tests', units, () => {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(unitReport, 'utf8'))
    return { passed: numPassedTests, failed: numFailedTests }
  }),
  await tests('Browser tests', browser, () => {
    const { expected, flaky, unexpected } = JSON.parse(readFileSync(browserReport, 'utf8')).stats
    return { passed: expected + flaky, failed: unexpected }
  }),
)
rmSync(reports, { recursive: true })

const passed = counts.reduce((sum, count) => sum + count.passed, 0)
const failed = counts.reduce((sum, count) => sum + count.failed, 0)
console.log(`\n${passed} passed, ${failed} failed`)
process.exitCode = failed > 0 ? 1 : 0

function check(title: string, command: string): Count {
  console.log(`\n── ${title}`)
  const { status } = spawnSync(command, { shell: true, stdio: 'inherit' })
  return { passed: 0, failed: status === 0 ? 0 : 1 }
}

/** A run that breaks off, or that finds no tests, is a failure too. */
async function tests(title: string, { show, succeeded }: Running, readReport: () => Count): Promise<Count> {
  console.log(`\n── ${title}`)
  show()
  const isSuccess = await succeeded
  try {
    const { passed, failed } = readReport()
    const isSound = failed > 0 || (isSuccess && passed > 0)
    return { passed, failed: isSound ? failed : 1 }
  } catch {
    return { passed: 0, failed: 1 }
  }
}

function start(command: string): Running {
  const env = { ...process.env, PLAYWRIGHT_JSON_OUTPUT_FILE: browserReport }
  const child = spawn(command, { shell: true, stdio: ['inherit', 'pipe', 'pipe'], env })
  const held: Buffer[] = []
  let print = (text: Buffer) => void held.push(text)
  for (const output of [child.stdout, child.stderr]) output.on('data', (text) => print(text))
  return {
    show: () => {
      print = (text) => void process.stdout.write(text)
      for (const text of held) print(text)
    },
    succeeded: new Promise((resolve) => child.on('close', (status) => resolve(status === 0))),
  }
}
