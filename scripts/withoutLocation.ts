import { readFileSync, writeFileSync } from 'node:fs'

// The push provider's library brings a part that follows where the phone is, and asks for leave to do so. It is left
// out by a variable of the environment, which neither Xcode nor Android Studio would have.
for (const file of ['Package.swift', 'build-extras-onesignal.gradle']) {
  const path = `node_modules/onesignal-cordova-plugin/${file}`
  const text = readFileSync(path, 'utf8')
  const changed = text.replace(/(oneSignalDisableLocation = ).*/, '$1true')
  if (!changed.includes('oneSignalDisableLocation = true')) throw new Error(`${path} no longer leaves out the location`)
  writeFileSync(path, changed)
}
