// Brings the version that the app calls itself into both native projects, from which the stores take it.
import { readFileSync, writeFileSync } from 'node:fs'
import settings from '../public/assets/build/prod_config.json' with { type: 'json' }

const ANDROID = 'android/app/build.gradle'
const IOS = 'ios/App/App.xcodeproj/project.pbxproj'

const { versionName, versionCode } = settings
write(ANDROID, /(?<=versionName ).*/g, `"${versionName}"`)
write(ANDROID, /(?<=versionCode ).*/g, versionCode)
write(IOS, /(?<=MARKETING_VERSION = ).*(?=;)/g, versionName)
write(IOS, /(?<=CURRENT_PROJECT_VERSION = ).*(?=;)/g, versionCode)

function write(path: string, place: RegExp, version: string | number) {
  writeFileSync(path, readFileSync(path, 'utf8').replace(place, `${version}`))
}
