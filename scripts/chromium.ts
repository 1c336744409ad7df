import { execSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

// The first has no window around its pages, which makes it the fastest.
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const ON_A_MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'

/** The browser of the tests: the setting CHROMIUM, else the one on this machine, else Debian's, installed now. */
export function chromium(): string {
  const path = process.env.CHROMIUM || find() || install()
  if (path) return path
  throw new Error('The browser tests need Chromium: install it, or set CHROMIUM to the path of its program.')
}

function find() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const places = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)))
  return [...places, ON_A_MAC].find(isProgram)
}

function install() {
  const mayInstall = process.getuid?.() === 0 && isProgram('/usr/bin/apt-get')
  if (!mayInstall) return undefined
  console.log('Installing Chromium …')
  execSync('apt-get update -qq && (apt-get install -qq chromium-headless-shell || apt-get install -qq chromium)', {
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    stdio: ['ignore', 'ignore', 'inherit'],
  })
  return find()
}

function isProgram(path: string) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}
