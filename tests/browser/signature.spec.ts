import type { Page } from '@playwright/test'
import { ADVISER } from '../users'
import { expect, test } from './app'
import { holdAnswer } from './holdAnswer'
import { openMore } from './openMore'
import { signIn } from './signIn'

interface Signature {
  username: string
  picture: string
}

async function openSignature(page: Page) {
  await openMore(page)
  await page.getByRole('button', { name: 'View My Profile' }).click()
  await openFromProfile(page)
}

async function openFromProfile(page: Page) {
  await page.getByRole('button', { name: 'Add / Update Signature' }).click()
  await page.getByRole('dialog').getByRole('textbox').fill(ADVISER)
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  await expect(page.getByRole('heading', { name: 'Add/Update Signature' })).toBeVisible()
}

const pad = (page: Page) => page.getByRole('img', { name: 'Signature pad' })
const confirm = (page: Page) => page.getByRole('button', { name: 'Confirm' }).click()

async function sign(page: Page) {
  const box = await pad(page).boundingBox()
  if (!box) throw new Error('There is no pad')
  await page.mouse.move(box.x + 40, box.y + 120)
  await page.mouse.down()
  await page.mouse.move(box.x + 150, box.y + 60, { steps: 8 })
  await page.mouse.move(box.x + 250, box.y + 160, { steps: 8 })
  await page.mouse.up()
  await expect(pad(page)).toHaveAccessibleName('Signature pad, signed')
}

const ownSignature = (rows: Signature[]) => rows.find(({ username }) => username === ADVISER)?.picture

test('a new signature takes the place of the stored one', async ({ page, server }) => {
  const before = ownSignature(await server.data('signatures'))
  // Such an answer may come from the browser's cache the next time.
  const headers = { 'Cache-Control': '', 'Last-Modified': 'Wed, 01 Jan 2020 00:00:00 GMT' }
  await server.answers({ path: 'users/getSignature', times: 2, headers })
  await openSignature(page)
  await expect(page.getByRole('img', { name: 'Your signature' })).toBeVisible()
  await page.getByRole('button', { name: 'Clear' }).click()
  await sign(page)

  await server.answers({ path: 'changeSignature', body: { success: false, message: 'Not now' } })
  await confirm(page)
  await expect(page.getByRole('dialog')).toContainText('Not now')
  await page.getByRole('dialog').getByRole('button').click()
  await expect(pad(page)).toHaveAccessibleName('Signature pad, signed')

  await confirm(page)
  await expect(page.getByRole('dialog', { name: 'Signature submitted successfully!' })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'My Profile' })).toBeVisible()

  const picture = ownSignature(await server.data('signatures'))
  expect(picture).not.toBe(before)
  const { width, corner, ink } = await page.evaluate(async (base64) => {
    const bitmap = await createImageBitmap(await (await fetch(`data:image/png;base64,${base64}`)).blob())
    const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')
    context?.drawImage(bitmap, 0, 0)
    const { data } = context?.getImageData(0, 0, bitmap.width, bitmap.height) ?? { data: [] }
    const dark = data.filter((value, at) => at % 4 === 0 && value < 100).length
    return { width: bitmap.width, corner: [...data.slice(0, 4)], ink: dark / (bitmap.width * bitmap.height) }
  }, picture)
  expect(width).toBe(1080)
  expect(corner).toEqual([255, 255, 255, 255])
  expect(ink).toBeGreaterThan(0.002)
  expect(ink).toBeLessThan(0.05)

  await openFromProfile(page)
  await expect(page.getByRole('img', { name: 'Your signature' })).toHaveJSProperty('naturalWidth', 1080)
})

for (const has of ['a signature', 'none']) {
  test(`a signature that the server drops is not called submitted where it has ${has}`, async ({ page, server }) => {
    if (has === 'none') await server.setData('signatures', [])
    const answered = page.waitForResponse('**/users/getSignature')
    await openSignature(page)
    await (await answered).finished()
    await page.getByRole('button', { name: 'Clear' }).click()
    await sign(page)
    await server.answers({ path: 'changeSignature', body: { success: true, message: 'OK' } })
    await confirm(page)
    await expect(page.getByRole('dialog')).toContainText('The server has not kept this.')
    await page.getByRole('dialog').getByRole('button').click()
    await expect(pad(page)).toHaveAccessibleName('Signature pad, signed')
    await confirm(page)
    await expect(page.getByRole('dialog', { name: 'Signature submitted successfully!' })).toBeVisible()
  })
}

test('a signature that was drawn when the session ended can still be sent', async ({ page, server }) => {
  const before = ownSignature(await server.data('signatures'))
  await openSignature(page)
  await page.getByRole('button', { name: 'Clear' }).click()
  await sign(page)
  await server.setData('sessions', [])
  await confirm(page)
  await page.getByRole('button', { name: 'Proceed to Login' }).click()
  await signIn(page, ADVISER)
  await confirm(page)
  await expect(page.getByRole('dialog', { name: 'Signature submitted successfully!' })).toBeVisible()
  expect(ownSignature(await server.data('signatures'))).not.toBe(before)
})

test('a stored signature that comes late leaves the new one alone', async ({ page }) => {
  const letGo = await holdAnswer(page, 'users/getSignature')
  await openSignature(page)
  const answered = page.waitForResponse('**/users/getSignature')
  await pad(page).hover({ position: { x: 40, y: 120 } })
  const box = await pad(page).boundingBox()
  await page.mouse.down()
  letGo()
  await answered
  await page.mouse.move((box?.x ?? 0) + 200, (box?.y ?? 0) + 90, { steps: 5 })
  await page.mouse.up()
  await expect(pad(page)).toHaveAccessibleName('Signature pad, signed')
})

test('the first tap after a swift stroke of the finger counts', async ({ page }) => {
  await openSignature(page)
  await page.getByRole('button', { name: 'Clear' }).click()
  await pad(page).hover()
  const { x, y } = (await pad(page).boundingBox()) ?? { x: 0, y: 0 }
  const devTools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', [{ x: x + 40, y: y + 100 }])
  for (let way = 60; way <= 260; way += 20) await touch('touchMove', [{ x: x + way, y: y + 120 }])
  await touch('touchEnd', [])
  await page.getByRole('button', { name: 'Confirm' }).tap()
  await expect(page.getByRole('dialog', { name: 'Signature submitted successfully!' })).toBeVisible()
})

test('without a signature nothing is sent, and a web page in its place is none', async ({ page, server }) => {
  await server.answers({ path: 'users/getSignature', body: '<h1>Welcome to this hotel</h1>' })
  const answered = page.waitForResponse('**/users/getSignature')
  await openSignature(page)
  await (await answered).finished()
  await confirm(page)
  await expect(page.getByRole('status')).toHaveText('Please draw your signature first')
  expect((await server.requests()).map(({ path }) => path)).not.toContain('changeSignature')
})
