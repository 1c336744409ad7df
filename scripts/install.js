// Installs the packages that are missing or not those of package-lock.json.
// Runs before the newer Node.js is there, so it keeps to what version 20 knows.
import { execSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const readPackages = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {})

const wanted = readPackages('package-lock.json')
const installed = readPackages('node_modules/.package-lock.json')

// Optional packages are those of other processors and systems.
const isMissing = ([path, { version, optional }]) => path && !optional && installed[path]?.version !== version

if (Object.entries(wanted).some(isMissing)) {
  console.log('Installing packages …')
  // --no-save leaves package-lock.json as it is.
  execSync('npm install --no-save --loglevel=error', { stdio: 'inherit' })
}
