// @vitest-environment jsdom
import { execSync } from 'node:child_process'
import { existsSync, mkdtempSync, readdirSync, readFileSync, realpathSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { buildPhones } from './buildPhones'

const ANDROID = 'android/app/src/main'
const IOS = 'ios/App/App'
const PROJECT = 'ios/App/App.xcodeproj/project.pbxproj'

/** The next release, with some settings filled in and others not. */
const SETTINGS = {
  versionName: '102.3.4',
  versionCode: 10234,
  baseURL: 'https://auth.example/',
  baseURLImage: 'https://images.example.invalid/',
  support_phone: 'PLACEHOLDER',
}

let folder = ''
let printed = ''
const read = (path: string) => readFileSync(join(folder, path), 'utf8')

beforeAll(() => {
  folder = realpathSync(mkdtempSync(join(tmpdir(), 'tulm-phone-')))
  printed = buildPhones(folder, SETTINGS)
})

afterAll(() => rmSync(folder, { recursive: true, force: true }))

describe.each([
  ['Android', `${ANDROID}/assets/public`],
  ['iOS', `${IOS}/public`],
])('the app in the %s project', (_, app) => {
  test.each(['index.html', 'assets/scorecard/www/index_overall.html', 'assets/scorecard/www/index_models.html'])(
    'is the built one, with all that its page %s loads',
    (path) => {
      const page = new DOMParser().parseFromString(read(`${app}/${path}`), 'text/html')
      const loaded = [...page.querySelectorAll('script[src], link[href]')].map(
        (element) => element.getAttribute('src') ?? element.getAttribute('href') ?? '',
      )
      expect(loaded).toContainEqual(expect.stringMatching(/\.js$/))
      for (const path of loaded) expect(existsSync(join(folder, app, path)), path).toBe(true)
    },
  )

  test('has the configuration for phones, and nothing that only developers need', () => {
    const files = readdirSync(join(folder, app), { recursive: true, encoding: 'utf8' })
    expect(files).toContain('assets/build/prod_config.json')
    expect(files).not.toContain('assets/build/dev_config.json')

    expect(files.filter((file) => /sqlite.*wasm/i.test(file))).toEqual([]) // phones have their own database engine

    const scripts = files.filter((file) => /\.(js|html|json)$/.test(file))
    expect(
      scripts.filter((file) => /["'`/]dev\/(users|data|requests|answers|reset|push)/.test(read(`${app}/${file}`))),
    ).toEqual([])
  })
})

test('every plugin among the packages is in both projects', () => {
  const packages = Object.keys(JSON.parse(read('package.json')).dependencies)
  const partOf = (name: string) => JSON.parse(read(`node_modules/${name}/package.json`))
  const plugins = packages.filter((name) => partOf(name).capacitor?.ios)
  expect(plugins).toContain('@capacitor-community/sqlite')
  const olderPlugins = packages.filter((name) => partOf(name).cordova)
  expect(olderPlugins).toEqual(['onesignal-cordova-plugin'])

  const android = JSON.parse(read(`${ANDROID}/assets/capacitor.plugins.json`)) as { pkg: string }[]
  expect(android.map(({ pkg }) => pkg).sort()).toEqual(plugins.sort())
  expect(read(`${ANDROID}/res/xml/config.xml`)).toContain('com.onesignal.cordova.OneSignalPush')
  expect(read('android/app/capacitor.build.gradle')).toContain('node_modules/onesignal-cordova-plugin/')

  const swiftPackage = read('ios/App/CapApp-SPM/Package.swift')
  for (const name of [...plugins, ...olderPlugins]) expect(swiftPackage).toContain(`node_modules/${name}"`)
  // One class stands for all of the older plugins.
  expect(JSON.parse(read(`${IOS}/capacitor.config.json`)).packageClassList).toHaveLength(plugins.length + 1)
})

test('pushes reach the iOS app, and the push provider does not ask where the phone is', () => {
  expect(read(`${IOS}/App.entitlements`)).toContain('<key>aps-environment</key>')
  const signings = read(PROJECT).match(/CODE_SIGN_ENTITLEMENTS = .*/g)
  expect(signings).toEqual(Array(2).fill('CODE_SIGN_ENTITLEMENTS = App/App.entitlements;'))
  expect(readPropertyList(read(`${IOS}/Info.plist`)).UIBackgroundModes).toEqual(['remote-notification'])
  expect(JSON.parse(read(`${IOS}/capacitor.config.json`)).ios.handleApplicationNotifications).toBe(false)
  for (const file of ['Package.swift', 'build-extras-onesignal.gradle']) {
    expect(read(`node_modules/onesignal-cordova-plugin/${file}`)).toContain('oneSignalDisableLocation = true\n')
  }
})

test("the page and Android's own parts have the colours of the theme", () => {
  const { buttonRed, statusBar } = JSON.parse(read('public/assets/style/theme.json')).colorCodes
  expect(read(`${ANDROID}/assets/public/index.html`)).toContain(`--button-red:${buttonRed};`)
  const android = read(`${ANDROID}/res/values/colors.xml`)
  expect(android).toContain(`<color name="brand">${buttonRed}<`)
  expect(android).toContain(`<color name="statusBar">${statusBar}<`)
})

test('the build ends with the names of the settings that are still placeholders', () => {
  const [names = ''] = /(\n {2}\w+)+\n$/.exec(printed) ?? []
  const named = Object.keys(SETTINGS).filter((name) => names.includes(`  ${name}\n`))
  expect(named).toEqual(['baseURLImage', 'support_phone'])
})

test('the phones show the version that the app calls itself', () => {
  const { versionName, versionCode } = SETTINGS
  const android = read('android/app/build.gradle')
  expect(android).toContain(`versionName "${versionName}"\n`)
  expect(android).toContain(`versionCode ${versionCode}\n`)

  const ios = read(PROJECT)
  expect(new Set(ios.match(/MARKETING_VERSION = .*/g))).toEqual(new Set([`MARKETING_VERSION = ${versionName};`]))
  expect(new Set(ios.match(/CURRENT_PROJECT_VERSION = .*/g))).toEqual(
    new Set([`CURRENT_PROJECT_VERSION = ${versionCode};`]),
  )
})

test('Android holds the app upright and lets it ask for what it needs, and no more', () => {
  const manifest = new DOMParser().parseFromString(read(`${ANDROID}/AndroidManifest.xml`), 'text/xml')
  const asked = [...manifest.querySelectorAll('uses-permission')].filter(
    (element) => element.getAttribute('tools:node') !== 'remove',
  )
  expect(
    asked.map((element) => element.getAttribute('android:name')?.replace('android.permission.', '')).sort(),
  ).toEqual(['CAMERA', 'INTERNET', 'POST_NOTIFICATIONS', 'READ_CALENDAR', 'WRITE_CALENDAR'])
  for (const activity of manifest.querySelectorAll('activity')) {
    expect(activity.getAttribute('android:screenOrientation')).toBe('portrait')
    // Another text size, and bold text, would otherwise begin the app anew.
    expect(activity.getAttribute('android:configChanges')).toContain('|fontScale|fontWeightAdjustment')
  }
})

test('Android lets builds for developers alone talk to a server in clear text', () => {
  const manifests = execSync('git ls-files --cached --others --exclude-standard android', { encoding: 'utf8' })
    .split('\n')
    .filter((path) => path.endsWith('AndroidManifest.xml'))
  const allowed = manifests.map((path) => [path, /usesCleartextTraffic="(.+)"/.exec(read(path))?.[1]])
  expect(Object.fromEntries(allowed)).toEqual({
    [`${ANDROID}/AndroidManifest.xml`]: 'false',
    'android/app/src/debug/AndroidManifest.xml': 'true',
  })
  expect(read('android/app/build.gradle')).not.toContain('debuggable')
})

test('Android shows white behind the page, and the red of its bar only where a WebView ends below the bar', () => {
  const styles = new DOMParser().parseFromString(read(`${ANDROID}/res/values/styles.xml`), 'text/xml')
  const grounds = [...styles.querySelectorAll('item[name="android:windowBackground"]')]
  expect(grounds.map((item) => [item.parentElement?.getAttribute('name'), item.textContent])).toEqual([
    ['AppTheme.NoActionBar', '@android:color/white'],
    ['AppTheme.NoActionBar.OldWebView', '@color/statusBar'],
  ])
})

test('iOS holds the app upright and says why it asks', () => {
  const info = readPropertyList(read(`${IOS}/Info.plist`))
  const turning = Object.entries(info).filter(([key]) => key.startsWith('UISupportedInterfaceOrientations'))
  expect(turning).toHaveLength(2)
  for (const [, ways] of turning) expect(ways).toEqual(['UIInterfaceOrientationPortrait'])

  // Without its text iOS ends the app at the moment it asks.
  for (const facility of ['Camera', 'PhotoLibrary', 'PhotoLibraryAdd', 'Calendars', 'CalendarsFullAccess']) {
    expect(info[`NS${facility}UsageDescription`], facility).toMatch(/TULM\+ .+\.$/)
  }
})

test('the store is told why the plugins ask iOS for what it guards', () => {
  const reasons = (text: string) =>
    [...text.matchAll(/<string>(NSPrivacyAccessedAPICategory\w+)[^.]*?<array>\s*<string>(.+)</g)].map(
      ([, category, reason]) => `${category} ${reason}`,
    )
  const packages = Object.keys(JSON.parse(read('package.json')).dependencies)
  const guides = packages.map((name) => `node_modules/${name}/README.md`).filter((path) => existsSync(path))
  const wanted = guides.flatMap((path) => reasons(read(path)))
  expect(wanted).toContain('NSPrivacyAccessedAPICategoryUserDefaults CA92.1')
  expect(reasons(read(`${IOS}/PrivacyInfo.xcprivacy`)).sort()).toEqual(wanted.sort())
  expect(read(PROJECT)).toContain('PrivacyInfo.xcprivacy in Resources */,')
})

test('the app tells Apple of the same data as the README does for the form', () => {
  const [, table = ''] = /\| Apple calls it .*\n.*\n((\|.*\n)+)/.exec(read('README.md')) ?? []
  const names = table.split('\n').flatMap((row) => row.split('|')[2]?.split(',') ?? [])
  expect(names).toContain(' Email Address')
  // Apple's keys are the words of its form without the spaces.
  const types = read(`${IOS}/PrivacyInfo.xcprivacy`).matchAll(/>NSPrivacyCollectedDataType(?!Purpose)(\w+)<\/string/g)
  expect(Array.from(types, ([, type]) => type).sort()).toEqual(names.map((name) => name.replaceAll(' ', '')).sort())
})

test('the parts of the Xcode project find each other, and their files', () => {
  const project = read(PROJECT)
  const ids = (pattern: RegExp) => [...project.matchAll(pattern)].map(([, id]) => id).sort()
  const made = ids(/^\t\t([0-9A-F]{24})\b.* = \{/gm)
  expect(made).toEqual([...new Set(made)])
  expect([...new Set(ids(/(?<!^\t\t)\b([0-9A-F]{24})\b/gm))]).toEqual(made)

  const files = [...project.matchAll(/ path = ([^;]+); sourceTree = "<group>"/g)].map(([, path]) => `${IOS}/${path}`)
  expect(files).toContain(`${IOS}/Info.plist`)
  expect(files.filter((path) => !existsSync(join(folder, path)))).toEqual([])
})

test('iOS starts the app by its own view controller, which keeps foreign pages from the phone', () => {
  expect(read(`${IOS}/SceneDelegate.swift`)).toContain('rootViewController = AppViewController()')
  expect(read(`${IOS}/Info.plist`)).not.toMatch(/UIMainStoryboardFile|UISceneStoryboardFile/)
})

test('a page from outside makes no sound before it is touched, though Capacitor would let it', () => {
  expect(read(`${ANDROID}/java/my/kavro/tulmplus/MainActivity.java`)).toContain(
    '.setMediaPlaybackRequiresUserGesture(true)',
  )
  expect(read(`${IOS}/SceneDelegate.swift`)).toContain('.mediaTypesRequiringUserActionForPlayback = .all')
})

test('the projects let in the phones that the app is built for, and Android tells the others what to do', () => {
  const [, chrome, safari] = /target: \['chrome(.+)', 'safari(.+)'\]/.exec(read('vite.config.ts')) ?? []
  const targets = read(PROJECT).match(/IPHONEOS_DEPLOYMENT_TARGET = .*/g)
  expect(new Set(targets)).toEqual(new Set([`IPHONEOS_DEPLOYMENT_TARGET = ${safari};`]))
  // Once the store has it for iPads as well, it can never leave them out again.
  expect(new Set(read(PROJECT).match(/TARGETED_DEVICE_FAMILY = .*/g))).toEqual(new Set(['TARGETED_DEVICE_FAMILY = 1;']))

  const { android, server } = JSON.parse(read(`${ANDROID}/assets/capacitor.config.json`))
  expect(`${android.minWebViewVersion}`).toBe(chrome)
  expect(read(`${ANDROID}/assets/public/${server.errorPath}`)).toContain('Android System WebView')
})

test('what was built can be read by the oldest phones that are let in', () => {
  const app = `${ANDROID}/assets/public`
  const files = readdirSync(join(folder, app), { recursive: true, encoding: 'utf8' })
  const having = (ending: string, newer: RegExp) =>
    files.filter((file) => file.endsWith(ending) && newer.test(read(`${app}/${file}`)))
  // One look behind, in whatever package, costs an iPhone before iOS 16.4 the whole file.
  expect(having('.js', /\(\?<[=!]/)).toEqual([])
  // Neither do they mix colours, and what would be painted with such a one stays bare.
  expect(having('.css', /color-mix\(|light-dark\(|oklch\(/)).toEqual([])
})

test('an iPhone has no menu for the picture on a button, which a slow press would open', () => {
  const files = readdirSync(join(folder, IOS, 'public'), { recursive: true, encoding: 'utf8' })
  const styles = files.filter((file) => file.endsWith('.css')).map((file) => read(`${IOS}/public/${file}`))
  expect(styles.join()).toMatch(/button{[^}]*-webkit-touch-callout:none/)
})

test('every list and drawing of the native projects can be read', () => {
  const files = execSync('git ls-files android ios', { encoding: 'utf8' }).split('\n')
  const lists = files.filter((path) => /\.(xml|plist|xcprivacy|entitlements|storyboard)$/.test(path))
  expect(lists).toContain(`${IOS}/PrivacyInfo.xcprivacy`)
  const isBroken = (path: string) =>
    new DOMParser().parseFromString(read(path), 'text/xml').querySelector('parsererror')
  expect(lists.filter(isBroken)).toEqual([])
})

/** The texts and lists of texts at the top of an Info.plist. */
function readPropertyList(text: string): Record<string, string | string[]> {
  const list = new DOMParser().parseFromString(text, 'text/xml').querySelector('dict')
  const keys = [...(list?.children ?? [])].filter((element) => element.tagName === 'key')
  return Object.fromEntries(
    keys.map((key) => {
      const value = key.nextElementSibling
      const isList = value?.tagName === 'array'
      return [
        key.textContent,
        isList ? [...value.children].map((item) => item.textContent) : (value?.textContent ?? ''),
      ]
    }),
  )
}
