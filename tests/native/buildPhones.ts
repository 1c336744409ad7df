import { execFileSync, execSync } from 'node:child_process'
import { cpSync, existsSync, symlinkSync } from 'node:fs'
import { join, resolve } from 'node:path'

/**
 * Runs `npm run phone` in a folder, in a copy of what git knows: nothing copied earlier is in it, and the projects here
 * stay untouched.
 */
export function buildPhones(folder: string) {
  const files = execSync('git ls-files --cached --others --exclude-standard -z', { encoding: 'utf8' }).split('\0')
  for (const file of files) {
    if (file && !file.startsWith('node_modules') && existsSync(file)) cpSync(file, join(folder, file))
  }
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))

  // Vitest's own NODE_ENV would make a build for tests.
  const { NODE_ENV, VITEST, ...env } = process.env
  execFileSync('npm', ['run', 'phone'], { cwd: folder, env, stdio: 'pipe' })
}
