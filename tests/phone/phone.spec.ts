import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { drag } from '../browser/drag'
import { takePhoto } from '../browser/photos'
import { press } from '../browser/press'
import { signIn, signOut } from '../browser/signIn'
import { ADVISER, OTHER_DEALERS_ADVISER } from '../users'
import { expect, test } from './app'
import type { Phone } from './Phone'

const atHome = (page: Page) => expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()

async function begin(phone: Phone): Promise<Page> {
  const page = await phone.start()
  await signIn(page, ADVISER)
  await atHome(page)
  return page
}

for (const platform of ['android', 'ios'] as const) {
  test.describe(platform, () => {
    test.use({ platform })

    test('who has signed in is at home, and known to the server by their phone', async ({ phone, server }) => {
      const page = await begin(phone)
      const device = { regId: 'push-1', deviceOs: platform, username: ADVISER }
      await expect.poll(() => server.data('pushDevices')).toMatchObject([device])
      const model = platform === 'ios' ? 'iPhone16,2' : 'SM-S921B'
      const login = (await server.requests()).find(({ path }) => path === 'login')
      expect(login?.headers).toMatchObject({ 'x-deviceos': platform, 'x-devicemodel': model })

      await expect(page.locator('html')).toHaveCSS('--text-scale', '1.15')
      const bars = { StatusBar: 'DARK', NavigationBar: 'LIGHT' }
      expect(phone.screen, 'letters are enlarged once').toEqual({ textSize: 1.15, zoom: 1, bars })
    })

    test('the contacts are there without a connection, after the app was ended', async ({ phone }) => {
      await begin(phone)
      await phone.end()
      phone.isOnline = false
      const page = await phone.start()
      await atHome(page)
      await press(page, 'Contacts')
      await expect(page.getByRole('article', { name: 'Adib bin Rosli' })).toBeVisible()
      // The older repository rests encrypted.
      const older = () => readdirSync(phone.databases).filter((name) => name.startsWith('tulm'))
      await expect.poll(older).toEqual(['tulm.sqlitedb.aes'])
    })

    test('a photo that is taken or chosen arrives, and leaves no copy on the phone', async ({ phone, server }) => {
      const page = await begin(phone)
      const photo = await takePhoto(page, { width: 1200, height: 900 })
      phone.pictures.picture = photo

      await page.getByRole('button', { name: 'Good' }).click()
      await press(page, 'Change profile picture')
      await press(page, 'Camera')
      await expect(page.locator('[data-screen=MyProfile] img[src^="blob:"]')).toBeVisible()
      expect(phone.pictures.photoQuality).toBe(100)
      await press(page, 'Back')

      await press(page, 'More')
      await press(page, 'Contact Us')
      await page.getByLabel('Title').fill('Prices')
      await page.getByLabel('Details').fill('The road tax is missing.')
      await press(page, 'Upload Attachment')
      await press(page, 'Upload Photo')
      await press(page, 'Submit')
      await expect(page.getByRole('dialog', { name: 'Submission Success' })).toBeVisible()
      expect(await server.data('contactRequests')).toMatchObject([{ title: 'Prices', attachment: 'My picture.png' }])
      expect(phone.holds(photo)).toBe(false)
    })

    test('a push that is tapped while the app is closed opens what it is about', async ({ phone, server }) => {
      await begin(phone)
      await expect.poll(async () => (await server.data('pushDevices')).length).toBe(1)
      await phone.end()

      phone.pushes.tapped = { title: 'Prices from Monday', additionalData: { type: 'memo' } }
      const page = await phone.start()
      await expect(page.getByRole('tab', { name: 'Memo' })).toHaveAttribute('aria-selected', 'true')
      await (platform === 'android' ? phone.pressBack() : press(page, 'Back'))
      await atHome(page)
    })

    test('the next user meets nothing of the one before', async ({ phone, server }) => {
      const contacts = await server.data<{ salesPersonId: string; email: string | null }>('contacts')
      const email = contacts.find((contact) => contact.salesPersonId === '1001' && contact.email)?.email ?? ''
      await server.answers({ path: 'login', headers: { 'Set-Cookie': 'gateway=adviser; Max-Age=86400' } })
      const page = await begin(phone)
      expect(phone.holds(email)).toBe(true)
      const sent = async () => (await server.requests()).map(({ path, headers }) => [path, headers.cookie])
      expect(await sent()).toContainEqual(['syncMasterData', 'gateway=adviser'])
      phone.pushes.shown = ['Adib bin Rosli has signed']

      await signOut(page)
      await expect.poll(() => [...phone.cookies.keys()]).toEqual([])
      phone.cookies.set('gateway', { value: 'adviser', stays: true }) // by an answer that came late
      await signIn(page, OTHER_DEALERS_ADVISER)
      await expect(page.getByRole('heading', { name: 'Teoh Li Shan' })).toBeVisible()
      expect([email, ADVISER].filter((trace) => phone.holds(trace))).toEqual([])
      await expect.poll(() => server.data('pushDevices')).toMatchObject([{ username: OTHER_DEALERS_ADVISER }])
      expect((await sent()).filter(([path]) => path === 'login')).toEqual([
        ['login', undefined],
        ['login', undefined],
      ])
      expect(phone.pushes.shown).toEqual([])
    })

    test('a damaged database is begun anew', async ({ phone }) => {
      await begin(phone)
      await phone.end()
      const file = join(phone.databases, 'davavorSQLite.db')
      writeFileSync(file, readFileSync(file).fill(7, 0, 1000))
      const page = await phone.start()
      await press(page, 'Begin Anew')
      await atHome(page)
    })
  })
}

test('a photo that came when Android had ended the app is removed', async ({ phone }) => {
  const photo = join(phone.cache, 'PIC_20270104_101500.jpg')
  writeFileSync(photo, 'identity card')
  await phone.start()
  await expect.poll(() => phone.holds('identity card')).toBe(false)
})

test.describe('on an iPhone a swipe from the left edge', () => {
  test.use({ platform: 'ios' })
  // Past the middle of the screen: on a busy machine it is no flick.
  const swipe = (page: Page, x: number, y: number) => drag(page, { x, y }, { x: x + 260, y: y + 10 })

  test('leads back, and one in the middle to the tab before', async ({ phone }) => {
    const page = await begin(phone)
    await press(page, 'More')
    await press(page, 'Bookings')
    await page.getByRole('tab').nth(2).click()
    await swipe(page, 100, 500)
    await expect(page.getByRole('tab').nth(1)).toHaveAttribute('aria-selected', 'true')
    await swipe(page, 4, 500)
    await expect(page.getByRole('tab')).toHaveCount(0)
    await expect(page.getByRole('button', { name: 'Logout' })).toBeVisible()
  })

  test('asks what the form asks first, and leaves a finger that draws alone', async ({ phone }) => {
    const page = await begin(phone)
    await press(page, 'More')
    await press(page, 'Contact Us')
    await page.getByLabel('Title').fill('Prices')
    await swipe(page, 4, 500)
    await press(page, 'Discard')
    await expect(page.getByLabel('Title')).toHaveCount(0)

    await page.getByRole('button', { name: 'View My Profile' }).click()
    await page.getByRole('button', { name: 'Add / Update Signature' }).click()
    await page.getByRole('dialog').getByRole('textbox').fill(ADVISER)
    await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
    await press(page, 'Clear')
    const pad = page.getByRole('img', { name: 'Signature pad' })
    await pad.hover()
    const { y, height } = (await pad.boundingBox()) ?? { y: 0, height: 0 }
    await swipe(page, 4, y + height / 2) // who signs may begin beside the pad
    await swipe(page, 100, y + height / 2)
    await expect(pad).toHaveAccessibleName('Signature pad, signed')
    await swipe(page, 4, y + height + 60)
    await expect(pad).toHaveCount(0)
  })
})
