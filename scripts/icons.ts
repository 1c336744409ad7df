// Draws the pictures of assets/ into the native projects, after a change of the drawings.
// Android's newer icons and its splash screen are vectors of their own: android/app/src/main/res/drawable.
import { readFileSync } from 'node:fs'
import { chromium as browserType } from '@playwright/test'
import { chromium } from './chromium.ts'

const ANDROID = 'android/app/src/main/res'
const IOS = 'ios/App/App/Assets.xcassets'

const browser = await browserType.launch({ executablePath: chromium() })
const page = await browser.newPage()

await draw('icon', 1024, `${IOS}/AppIcon.appiconset/AppIcon-512@2x.png`)
for (const suffix of ['', '-1', '-2']) {
  await draw('splash', 2732, `${IOS}/Splash.imageset/splash-2732x2732${suffix}.png`)
}
for (const [density, size] of Object.entries({ mdpi: 48, hdpi: 72, xhdpi: 96, xxhdpi: 144, xxxhdpi: 192 })) {
  await draw('icon', size, `${ANDROID}/mipmap-${density}/ic_launcher.png`, '20%')
  await draw('icon', size, `${ANDROID}/mipmap-${density}/ic_launcher_round.png`, '50%')
}
await browser.close()

async function draw(name: string, size: number, path: string, radius = '0') {
  const svg = readFileSync(`assets/${name}.svg`, 'base64')
  await page.setViewportSize({ width: size, height: size })
  await page.setContent(`<body style="margin:0">
    <img style="display:block;width:100vw;border-radius:${radius}" src="data:image/svg+xml;base64,${svg}">`)
  await page.screenshot({ path, omitBackground: radius !== '0' })
}
