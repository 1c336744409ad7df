// Takes the README's picture of the app, from the one that `npm start` serves. To be run after a change of its look.
import { chromium as browserType, devices, type Page } from '@playwright/test'
import { signIn } from '../tests/browser/signIn.ts'
import { chromium } from './chromium.ts'

const ADDRESS = `http://localhost:${process.env.PORT || 5173}`

const browser = await browserType.launch({ executablePath: chromium() })
const phone = { ...devices['Pixel 7'], viewport: { width: 390, height: 844 }, timezoneId: 'Asia/Kuala_Lumpur' }
const page = await browser.newPage(phone)
// The sample data lie around today.
await page.clock.setFixedTime(`${new Date().toISOString().slice(0, 10)}T10:07:00+08:00`)
await page.goto(ADDRESS)
await page.addStyleTag({ content: ':root { --status-bar-height: 36px }' })

const shots: string[] = []
await page.getByLabel('NRIC No.').fill('900101145678')
await take(page)
await signIn(page, '900101145678')
await page.getByRole('heading', { name: 'Good Morning' }).waitFor()
await leaveDraft(page)
// Unlike this month, the last one is full on any day.
await page.getByRole('combobox', { name: 'Month' }).selectOption({ index: 2 })
await page.getByRole('heading', { name: 'Good Morning' }).scrollIntoViewIfNeeded()
await take(page)
await page.getByRole('button', { name: 'Contacts', exact: true }).click()
await take(page)

const sheet = await browser.newPage({ viewport: { width: 1290, height: 904 } })
await sheet.setContent(`<body style="display:flex;justify-content:space-between;margin:30px">
  ${shots.map((shot) => `<img style="width:390px;border-radius:32px;box-shadow:0 4px 24px #0b254e33" src="${shot}">`).join('')}`)
await sheet.screenshot({ path: 'docs/app.png', omitBackground: true })
await browser.close()

/** Begins a booking for a contact, and keeps it for later. */
async function leaveDraft(page: Page) {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await press('Contacts')
  await comeToRest(page)
  await page.getByRole('article', { name: 'Adib bin Rosli' }).getByRole('button', { name: 'Add booking' }).click()
  await press('Normal Booking')
  await page.getByRole('heading', { name: 'STEP 1' }).waitFor()
  await press('Close')
  await press('Save Draft')
  await press('Home')
}

/** What still moves would be blurred, and scrolled when it is pressed. */
function comeToRest(page: Page) {
  return page.waitForTimeout(1000)
}

async function take(page: Page) {
  await comeToRest(page)
  shots.push(`data:image/png;base64,${(await page.screenshot()).toString('base64')}`)
}
