import { execFileSync, execSync } from 'node:child_process'
import { cpSync, existsSync, readFileSync, symlinkSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'

/**
 * Runs `npm run phone` in a folder, in a copy of what git knows: nothing copied earlier is in it, and the projects here
 * stay untouched. The settings take the place of those in the configuration. Answers what the command has printed.
 */
export function buildPhones(folder: string, settings = {}): string {
  const files = execSync('git ls-files --cached --others --exclude-standard -z', { encoding: 'utf8' }).split('\0')
  for (const file of files) {
    if (file && !file.startsWith('node_modules') && existsSync(file)) cpSync(file, join(folder, file))
  }
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))
  const config = join(folder, 'public/assets/build/prod_config.json')
  writeFileSync(config, JSON.stringify({ ...JSON.parse(readFileSync(config, 'utf8')), ...settings }))

  // Vitest's own NODE_ENV would make a build for tests.
  const { NODE_ENV, VITEST, ...env } = process.env
  return execFileSync('npm', ['run', 'phone'], { cwd: folder, env, stdio: 'pipe', encoding: 'utf8' })
}
