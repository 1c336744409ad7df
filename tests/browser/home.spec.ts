import type { Page } from '@playwright/test'
import { ADVISER, AREA_MANAGER, CORPORATE_ADVISER, CORPORATE_MANAGER, MANAGER, TOP_MANAGEMENT } from '../users'
import { expect, test } from './app'
import { openHome } from './openHome'
import { signIn } from './signIn'

const nextUser = '880202141111'

/** Each role signs in only here, so that a copy of its phone would save nothing. */
async function signInToHome(page: Page, number: string) {
  await page.goto('/')
  await signIn(page, number)
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const tabs = (page: Page) =>
  page
    .getByRole('navigation')
    .filter({ has: button(page, 'Home') })
    .getByRole('button')
const menu = (page: Page) => page.getByRole('navigation', { name: 'More' }).getByRole('button')

const TOOLS = ['Catalogue', 'Loan Calculator', 'Compare Sheet', 'Sales Kit', 'Product Information']
const HELP = ['Contact Us', 'About', 'Terms & Privacy Policy', 'Logout']
const REST = [...TOOLS, 'Sync Setting', 'Activity History', 'Tutorial', ...HELP]

const ADVISER_HOME = { tab: 'Contacts', menu: ['Bookings', 'Quotations', ...REST], add: ['Add New Prospect'] }
const CORPORATE_HOME = { ...ADVISER_HOME, add: ['Individual Prospect', 'Corporate Prospect'] }
const MANAGER_HOME = {
  tab: 'Team Perf.',
  menu: ['New Leads', 'Bookings Approval', 'Quotations', ...REST],
  add: ['Add Booking'],
}

const homesWithTabs = [
  { role: 'Sales Advisor', number: ADVISER, home: ADVISER_HOME },
  { role: 'Sales Advisor for companies', number: CORPORATE_ADVISER, home: CORPORATE_HOME },
  { role: 'Sales Supervisor', number: nextUser, home: ADVISER_HOME },
  { role: 'Sales Manager', number: MANAGER, home: MANAGER_HOME },
  { role: 'Sales Manager for companies', number: CORPORATE_MANAGER, home: MANAGER_HOME },
  { role: 'Branch Manager', number: '800404143333', home: MANAGER_HOME },
  { role: 'General Manager', number: '780505144444', home: MANAGER_HOME },
]

for (const { role, number, home } of homesWithTabs) {
  test(`a ${role} is at home with the tabs, the menu and the add actions of the role`, async ({ page }) => {
    await signInToHome(page, number)
    await expect(tabs(page)).toHaveText(['Home', home.tab, '', 'Reminders', 'More'])
    await button(page, 'Add').click()
    const actions = page.getByRole('dialog').getByRole('button')
    await expect(actions).toHaveText([...home.add, 'Add Follow-up Reminder', 'New Quotation', ''])
    await button(page, 'Close').click()
    await button(page, 'More').click()
    await expect(menu(page)).toHaveText(home.menu)
  })
}

const managements = [
  { role: 'Area Manager', number: AREA_MANAGER, first: ['Score Card'] },
  { role: 'Regional Manager', number: '740707076666', first: ['Score Card'] },
  { role: 'Top Management', number: TOP_MANAGEMENT, first: ['Score Card'] },
  { role: 'Dealer Owner', number: '680909108888', first: [] },
]

for (const { role, number, first } of managements) {
  test(`the home of ${role} is one page with a menu of its own`, async ({ page }) => {
    await signInToHome(page, number)
    await expect(menu(page)).toHaveText([...first, ...TOOLS, 'Sync Setting', ...HELP])
    await expect(button(page, 'Add')).toHaveCount(0)
    await expect(page.getByRole('heading', { name: 'Good' })).toContainText('View My Profile')
  })
}

for (const { role, number, home } of homesWithTabs.filter(({ number }) => [ADVISER, MANAGER].includes(number))) {
  test(`every entry in the menu of a ${role} leads to its page, and back to where it was`, async ({ page }) => {
    await openHome(page, number)
    await button(page, 'More').click()
    for (const title of home.menu.filter((text) => !/About|Tutorial|Logout/.test(text))) {
      const entry = menu(page).filter({ hasText: title })
      await entry.scrollIntoViewIfNeeded()
      const place = await entry.boundingBox()
      await entry.click()
      await expect(page.getByRole('heading', { level: 1, name: title.replace('New ', '') })).toBeVisible()
      await page.goBack()
      await expect(page.locator('[data-screen]')).toHaveCount(1)
      expect(await entry.boundingBox()).toEqual(place)
    }
  })
}

test('tabs keep how far they were scrolled', async ({ page }) => {
  await openHome(page)
  await button(page, 'More').click()
  await menu(page).last().scrollIntoViewIfNeeded()
  await button(page, 'Reminders').click()
  await expect(button(page, 'Go Today')).toBeVisible()
  await expect(menu(page)).toHaveCount(0)
  await button(page, 'More').click()
  await expect(menu(page).last()).toBeInViewport()
})

test('what can be added is offered again after its form, but not after a booking', async ({ page }) => {
  await openHome(page, MANAGER)
  await button(page, 'Add').click()
  await button(page, 'New Quotation').click()
  await expect(page.getByRole('heading', { name: 'New Quotation' })).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.goBack()

  await button(page, 'Add Booking').click()
  await button(page, 'Fleet Booking').click()
  await expect(page.getByRole('heading', { name: 'STEP 1' })).toBeVisible()
  await button(page, 'Close').click()
  await button(page, 'Discard').click()
  await expect(page.locator('[data-screen]')).toHaveCount(1)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('the tutorial ends at home', async ({ page }) => {
  await openHome(page)
  await button(page, 'More').click()
  await button(page, 'Tutorial').click()
  for (let step = 0; step < 4; step++) await button(page, 'Next').click()
  await expect(button(page, 'Next')).toHaveCount(0)
  await button(page, 'Dismiss').click()
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
  await expect(page.locator('[data-screen]')).toHaveCount(1)
})

const openProfile = (page: Page) => page.getByRole('button', { name: 'Good' }).click()
const photos = (page: Page) => page.locator('img[src^="blob:"]')

async function choosePhoto(page: Page) {
  await openProfile(page)
  await button(page, 'Change profile picture').click()
  const chooser = page.waitForEvent('filechooser')
  await button(page, 'Gallery').click()
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer: await page.screenshot() })
  await expect(page.locator('[data-screen=MyProfile]').locator(photos(page))).toBeVisible()
  await button(page, 'Back').click()
}

test('a photo shows wherever the user does, until it is removed', async ({ page }) => {
  await openHome(page)
  await choosePhoto(page)
  await expect(photos(page)).toHaveCount(2) // at home and on the tab "More"
  await page.reload()
  await expect(photos(page).first()).toBeVisible()

  await openProfile(page)
  await button(page, 'Change profile picture').click()
  await button(page, 'Remove Photo').click()
  await expect(photos(page)).toHaveCount(0)
  await page.reload()
  await openProfile(page)
  await expect(button(page, 'Change profile picture')).toHaveText('NA')
  await expect(photos(page)).toHaveCount(0)
})

test('the next user does not get the photo', async ({ page }) => {
  await openHome(page)
  await choosePhoto(page)
  await button(page, 'More').click()
  await button(page, 'Logout').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Logout' }).click()
  await signIn(page, nextUser)
  await openProfile(page)
  await expect(button(page, 'Change profile picture')).toHaveText(/^\w\w$/)
  await expect(photos(page)).toHaveCount(0)
})

test('a small phone scrolls the profile, and cuts nothing off it', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  await openHome(page)
  await openProfile(page)
  const parts = page.locator('[data-screen=MyProfile] main > *')
  await expect(parts).toHaveCount(3)
  const cutOff = await parts.evaluateAll((all) => all.map((part) => part.scrollHeight - part.clientHeight))
  expect(cutOff).toEqual([0, 0, 0])
})

test('the choice of notifications goes back when the server refuses it', async ({ page, server }) => {
  await openHome(page)
  const choice = page.getByRole('switch', { name: 'Notification Pref.' })
  await openProfile(page)
  await expect(choice).toBeChecked()

  await server.answers({ path: 'users/updateSetting', status: 500, body: 'oops' })
  await choice.click()
  await button(page, 'OK').click()
  await expect(choice).toBeChecked()

  await choice.click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(choice).not.toBeChecked()
  await button(page, 'Back').click()
  await expect(choice).toHaveCount(0)
  await openProfile(page)
  await expect(choice).not.toBeChecked()
})
